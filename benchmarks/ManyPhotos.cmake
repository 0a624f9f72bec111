add_benchmark(ManyPhotos USES editing)
