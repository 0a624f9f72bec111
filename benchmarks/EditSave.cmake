add_benchmark(EditSave USES rendering)
