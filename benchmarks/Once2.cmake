add_benchmark(Once2 USES formats)
