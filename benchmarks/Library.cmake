add_benchmark(Library USES library)
