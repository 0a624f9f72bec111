add_benchmark(Duplicates USES catalog)
