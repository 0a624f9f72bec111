add_benchmark(GridScroll USES viewsGrid viewsLoupe viewsGridplugin viewsLoupeplugin viewsSharedplugin viewsBridgeplugin viewsControlsplugin)
target_sources(benchGridScroll PRIVATE ${PROJECT_SOURCE_DIR}/tests/Support/Screen.cpp ${PROJECT_SOURCE_DIR}/tests/Support/PhotoFiles.cpp)
target_include_directories(benchGridScroll PRIVATE ${PROJECT_SOURCE_DIR}/tests)
