add_benchmark(BookDragging USES PkgConfig::HEIF viewsBook screens)
target_sources(benchBookDragging PRIVATE
  ${PROJECT_SOURCE_DIR}/tests/Support/PhotoFiles.cpp
  ${PROJECT_SOURCE_DIR}/tests/Support/Screen.cpp)
target_include_directories(benchBookDragging PRIVATE ${PROJECT_SOURCE_DIR}/tests)
target_link_libraries(benchBookDragging PRIVATE Qt6::Test GTest::gtest)
