add_benchmark(LookAlikes USES library)
