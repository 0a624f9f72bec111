add_benchmark(Following USES files)
