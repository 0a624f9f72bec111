add_benchmark(EditFrame USES rendering)
