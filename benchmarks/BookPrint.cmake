add_benchmark(BookPrint USES bookPrint)
