add_benchmark(Analysis USES engine)
