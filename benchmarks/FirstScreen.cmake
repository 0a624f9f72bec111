add_benchmark(FirstScreen USES viewsShared)
