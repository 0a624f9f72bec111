add_benchmark(Reviewing USES viewsReview screens)
target_sources(benchReviewing PRIVATE ${PROJECT_SOURCE_DIR}/tests/Support/Screen.cpp)
target_include_directories(benchReviewing PRIVATE ${PROJECT_SOURCE_DIR}/tests)
