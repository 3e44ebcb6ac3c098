# tests/<module>/**.cpp become the program <module>_tests; bench/<module>*.cpp become <module>_bench.
enable_testing()
include(GoogleTest)
add_library(test_folders STATIC ${CMAKE_SOURCE_DIR}/tests/folders.cpp)
target_compile_definitions(test_folders PRIVATE
  SOURCE_DIR="${CMAKE_SOURCE_DIR}" BUILD_DIR="${CMAKE_BINARY_DIR}")
set(CORVANE_MODULES host publisher framework config shell model features view ui screens start)
foreach(folder ${CORVANE_MODULES})
  string(REPLACE "/" "_" module ${folder})
  file(GLOB_RECURSE test_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${folder}/*.cpp)
  if(test_sources AND TARGET ${module})
    add_executable(${module}_tests ${test_sources})
    compile_by_folder(${module}_tests ${test_sources})
    target_include_directories(${module}_tests PRIVATE ${CMAKE_SOURCE_DIR}/tests)
    target_link_libraries(${module}_tests PRIVATE ${module} test_folders GTest::gtest_main GTest::gmock)
    gtest_discover_tests(${module}_tests DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 600)
  endif()
  file(GLOB bench_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/bench/${module}*.cpp)
  if(bench_sources AND TARGET ${module} AND NOT SANITIZE)
    add_executable(${module}_bench ${bench_sources})
    set_target_properties(${module}_bench PROPERTIES UNITY_BUILD OFF)  # each measures with entities of its own
    target_include_directories(${module}_bench PRIVATE ${CMAKE_SOURCE_DIR}/tests)  # for their fixtures
    target_link_libraries(${module}_bench PRIVATE ${module} test_folders benchmark::benchmark_main GTest::gtest)
  endif()
endforeach()
add_dependencies(host_tests make_sounds)  # which the sound tests run
foreach(program view_tests view_bench ui_tests screens_tests start_tests start_bench)
  if(TARGET ${program})
    add_dependencies(${program} content)  # they play what players get
  endif()
endforeach()
