add_benchmark(People USES catalog)
