# The headers that everybody includes, compiled once by the first part for all of them: each copy is 100 MB large.
function(compile_headers_once target)
  if(NOT QUIRN_COMMON_HEADERS)
    return()
  elseif(TARGET system AND NOT target STREQUAL "system")
    target_precompile_headers(${target} REUSE_FROM system)
  else()
    target_precompile_headers(${target} PRIVATE ${QUIRN_COMMON_HEADERS})
  endif()
endfunction()

# Sources that need the same large headers become one: always the many small files of compiled QML, and with QUIRN_JOIN
# all others but those that stay alone.
function(join_sources target)
  if(QUIRN_JOIN)
    set(alone ${ARGN})
    list(TRANSFORM alone APPEND .cpp)
  else()
    get_target_property(alone ${target} SOURCES)
    list(FILTER alone EXCLUDE REGEX "_qml\\.cpp$")
  endif()
  set_source_files_properties(${alone} PROPERTIES SKIP_UNITY_BUILD_INCLUSION ON)
  set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_BATCH_SIZE 16)
endfunction()

# Only programs link, and no part generates headers for others: parts that waited for the libraries of those they use
# would leave half of the processors idle.
function(use_parts target)
  target_link_libraries(${target} INTERFACE ${ARGN})
  foreach(used ${ARGN})
    set(folders $<TARGET_PROPERTY:${used},INTERFACE_INCLUDE_DIRECTORIES>)
    target_include_directories(${target} PRIVATE ${folders})
    target_include_directories(${target} SYSTEM PRIVATE $<FILTER:${folders},INCLUDE,/Qt[A-Za-z]*$>) # nobody wants Qt's warnings
    target_compile_definitions(${target} PRIVATE $<TARGET_PROPERTY:${used},INTERFACE_COMPILE_DEFINITIONS>)
    target_sources(${target} PRIVATE $<TARGET_PROPERTY:${used},INTERFACE_SOURCES>) # what QML knows of its types
  endforeach()
endfunction()

# A part is a folder of src with one static library; its build file is its list of files.
#   add_part(files USES photos FILES FolderAccess SQLiteDB HEADERS Row LIBRARIES PkgConfig::SQLite QT Concurrent)
# FILES have a header and a source, HEADERS a header only, SOURCES are further sources of a class. LIBRARIES are hidden from those who use the part.
# ALONE are sources with a name of their own, in an unnamed namespace, that another source of the part has as well: joined,
# they would end in "redefinition", "conflicting declaration" or "ambiguous".
function(add_part target)
  cmake_parse_arguments(P "" "" "FILES;HEADERS;SOURCES;USES;QT;LIBRARIES;ALONE" ${ARGN})
  set(sources)
  foreach(file ${P_SOURCES})
    list(APPEND sources ${file}.cpp)
  endforeach()
  foreach(file ${P_FILES})
    list(APPEND sources ${file}.h ${file}.cpp)
  endforeach()
  foreach(file ${P_HEADERS})
    list(APPEND sources ${file}.h)
  endforeach()
  qt_add_library(${target} STATIC ${sources})
  target_include_directories(${target} PUBLIC ${PROJECT_SOURCE_DIR}/src)
  list(TRANSFORM P_QT PREPEND Qt6::)
  target_link_libraries(${target} PUBLIC Qt6::Core ${P_QT} PRIVATE ${P_LIBRARIES})
  use_parts(${target} ${P_USES})
  qt_extract_metatypes(${target})
  compile_headers_once(${target})
  join_sources(${target} ${P_ALONE})
endfunction()

# What needs an outside library that takes long to load is a module: a file that the program loads at the first need.
#   add_module(networks USES image FILES Network LIBRARIES opencv_dnn)
include(GNUInstallDirs)
set(CMAKE_BUILD_RPATH ${PROJECT_BINARY_DIR}/modules)
# The program has the same path in the build folder and when it is installed. One that CMake changes at the installation
# ends in an empty entry until then, which means the current folder: it may be anybody's photos.
set(CMAKE_INSTALL_RPATH $ORIGIN/modules $ORIGIN/../${CMAKE_INSTALL_LIBDIR}/quirn)
add_link_options(-Wl,--disable-new-dtags) # or else the path wouldn't count for what Qt loads for us
function(add_module target)
  cmake_parse_arguments(M "" "" "FILES;USES;LIBRARIES" ${ARGN})
  list(TRANSFORM M_FILES APPEND .cpp)
  add_library(${target} MODULE ${M_FILES})
  set_target_properties(${target} PROPERTIES
    OUTPUT_NAME quirn-${target} LIBRARY_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/modules
    BUILD_WITH_INSTALL_RPATH ON INSTALL_RPATH "")
  target_link_libraries(${target} PRIVATE ${M_USES} ${M_LIBRARIES})
  install(TARGETS ${target} LIBRARY DESTINATION ${CMAKE_INSTALL_LIBDIR}/quirn)
endfunction()

# A view is a folder of src/Views with one QML module, Quirn.<Name>, and the target views<Name>.
#   add_view(Grid USES viewsShared QML Grid.qml DateRail.qml CPP GridModel SINGLETONS Theme.qml)
function(add_view name)
  cmake_parse_arguments(V "" "" "QML;SINGLETONS;CPP;HEADERS;USES;RESOURCES;ALONE" ${ARGN})
  set(target views${name})
  set(modules ${V_USES}) # where the types that its own build on come from
  list(FILTER modules INCLUDE REGEX "^views")
  list(TRANSFORM modules REPLACE "^views" "Quirn.")
  set_property(GLOBAL APPEND PROPERTY QUIRN_VIEWS ${name})
  set(sources)
  foreach(file ${V_CPP})
    list(APPEND sources ${file}.h ${file}.cpp)
  endforeach()
  foreach(file ${V_HEADERS})
    list(APPEND sources ${file}.h)
  endforeach()
  foreach(file ${V_QML} ${V_SINGLETONS})
    get_filename_component(alias ${file} NAME)
    set_source_files_properties(${file} PROPERTIES QT_RESOURCE_ALIAS ${alias})
  endforeach()
  if(V_SINGLETONS)
    set_source_files_properties(${V_SINGLETONS} PROPERTIES QT_QML_SINGLETON_TYPE TRUE)
  endif()
  # QML that was read beforehand starts sooner and takes longer to build: worth it in a release. Only as byte code, which
  # does the same everywhere: C++ made of it finds the lists of some properties empty.
  if(NOT CMAKE_BUILD_TYPE STREQUAL "Release")
    set(interpreted NO_CACHEGEN)
  endif()
  qt_add_library(${target} STATIC)
  set_target_properties(${target} PROPERTIES QT_QMLCACHEGEN_ARGUMENTS --only-bytecode)
  qt_add_qml_module(${target} ${interpreted}
    URI Quirn.${name}
    VERSION 1.0
    RESOURCE_PREFIX /qml
    OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/qml/Quirn/${name}
    DEPENDENCIES QtQuick QtQml.Models ${modules}
    QML_FILES ${V_QML} ${V_SINGLETONS}
    SOURCES ${sources}
    RESOURCES ${V_RESOURCES})
  target_include_directories(${target} PUBLIC ${PROJECT_SOURCE_DIR}/src ${CMAKE_CURRENT_SOURCE_DIR})
  target_link_libraries(${target} PUBLIC Qt6::Quick)
  use_parts(${target} ${V_USES})
  foreach(compiled ${target} ${target}plugin ${target}_qmlcache)
    if(TARGET ${compiled})
      compile_headers_once(${compiled})
    endif()
  endforeach()
  join_sources(${target} ${V_ALONE})
endfunction()

set(QUIRN_TEST_ENVIRONMENT
  QT_QPA_PLATFORM=offscreen QT_QUICK_BACKEND=software LC_ALL=C.UTF-8
  PICKFRAME_NATIVE_MODELS=${PROJECT_SOURCE_DIR}/build/models)

# A suite is a folder of tests with one GoogleTest program, which links only what it tests.
#   add_suite(files USES files TESTS SQLiteDBTest PhotoMovesTest)
function(add_suite name)
  cmake_parse_arguments(S "" "" "TESTS;USES;HELPERS" ${ARGN})
  set(target ${name}Tests)
  list(TRANSFORM S_TESTS APPEND .cpp)
  add_executable(${target} ${PROJECT_SOURCE_DIR}/tests/main.cpp ${S_TESTS} ${S_HELPERS})
  set_target_properties(${target} PROPERTIES AUTOMOC ON)
  target_include_directories(${target} PRIVATE ${PROJECT_SOURCE_DIR}/tests)
  foreach(header QtPrinters Support/Eventually)
    target_compile_options(${target} PRIVATE "SHELL:-include ${PROJECT_SOURCE_DIR}/tests/${header}.h")
  endforeach()
  target_link_libraries(${target} PRIVATE ${S_USES} GTest::gmock Qt6::Core Qt6::Gui Qt6::Test)
  if(S_HELPERS MATCHES "PhotoFiles") # which writes HEIC photos as well
    pkg_check_modules(HEIF REQUIRED IMPORTED_TARGET libheif)
    target_link_libraries(${target} PRIVATE PkgConfig::HEIF)
  endif()
  compile_headers_once(${target})
  add_test(NAME ${name} COMMAND ${target})
  set(home ${PROJECT_BINARY_DIR}/home/${name})
  set_tests_properties(${name} PROPERTIES TIMEOUT 600
    ENVIRONMENT "${QUIRN_TEST_ENVIRONMENT};XDG_DATA_HOME=${home}/data;XDG_CONFIG_HOME=${home}/config;XDG_CACHE_HOME=${home}/cache")
endfunction()
