add_benchmark(Browsing USES viewsGrid viewsLoupe screens)
target_sources(benchBrowsing PRIVATE ${PROJECT_SOURCE_DIR}/tests/Support/Screen.cpp ${PROJECT_SOURCE_DIR}/tests/Support/PhotoFiles.cpp)
target_include_directories(benchBrowsing PRIVATE ${PROJECT_SOURCE_DIR}/tests)
