add_benchmark(Catalog USES catalog)
