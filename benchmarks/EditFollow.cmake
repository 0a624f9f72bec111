add_benchmark(EditFollow USES viewsShared screens Qt6::Test)
target_sources(benchEditFollow PRIVATE ${PROJECT_SOURCE_DIR}/tests/Support/Screen.cpp)
target_include_directories(benchEditFollow PRIVATE ${PROJECT_SOURCE_DIR}/tests)
