add_benchmark(WindowStart)
add_executable(emptyWindow EmptyWindow.cpp)
target_link_libraries(emptyWindow PRIVATE Qt6::Quick)
add_dependencies(benchWindowStart quirn emptyWindow)
target_compile_definitions(benchWindowStart PRIVATE
  PROGRAM="$<TARGET_FILE:quirn>" EMPTY_WINDOW="$<TARGET_FILE:emptyWindow>")
