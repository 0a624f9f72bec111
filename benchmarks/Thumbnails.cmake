add_benchmark(Thumbnails USES images)
