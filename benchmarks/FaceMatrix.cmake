add_benchmark(FaceMatrix USES PkgConfig::HEIF viewsFaces screens)
target_sources(benchFaceMatrix PRIVATE ${PROJECT_SOURCE_DIR}/tests/Support/PhotoFiles.cpp ${PROJECT_SOURCE_DIR}/tests/Support/Screen.cpp)
target_include_directories(benchFaceMatrix PRIVATE ${PROJECT_SOURCE_DIR}/tests)
