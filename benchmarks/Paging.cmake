add_benchmark(Paging USES viewsShared)
