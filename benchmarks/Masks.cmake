add_benchmark(Masks USES masks)
