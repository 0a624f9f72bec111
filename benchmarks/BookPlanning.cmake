add_benchmark(BookPlanning USES albums)
