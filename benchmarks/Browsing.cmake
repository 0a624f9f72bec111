add_benchmark(Browsing USES PkgConfig::HEIF viewsGrid viewsLoupe screens)
target_sources(benchBrowsing PRIVATE ${PROJECT_SOURCE_DIR}/tests/Support/Screen.cpp ${PROJECT_SOURCE_DIR}/tests/Support/PhotoFiles.cpp)
target_include_directories(benchBrowsing PRIVATE ${PROJECT_SOURCE_DIR}/tests)
