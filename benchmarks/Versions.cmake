add_benchmark(Versions USES catalog)
