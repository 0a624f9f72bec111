add_benchmark(Decisions USES library)
