# Every tests/fuzz/FOLDER/NAME.cpp defines LLVMFuzzerTestOneInput for something that reads foreign bytes. All of them go
# into the tests, which run the inputs kept in tests/fuzz/inputs/NAME, and into the one fuzzer that tools/fuzz runs.
file(GLOB fuzz_sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} tests/fuzz/*/*.cpp)
list(FILTER fuzz_sources EXCLUDE REGEX "^tests/fuzz/driver/")
add_library(fuzz_targets OBJECT)
target_link_libraries(fuzz_targets PUBLIC client_libraries GTest::gtest GTest::gmock)
foreach(source ${fuzz_sources})
  cmake_path(GET source STEM name)
  configure_file(cmake/FuzzTarget.cpp.in fuzz_targets/${name}.cpp @ONLY)
  list(APPEND fuzz_files ../../fuzz_targets/${name}.cpp)
endforeach()
add_numbered_units(fuzz_targets tests fuzz 10 ${fuzz_files})
target_link_libraries(tests PRIVATE fuzz_targets)

add_executable(fuzzer EXCLUDE_FROM_ALL)
add_sources(fuzzer tests tests/fuzz/driver/main.cpp)
target_link_options(fuzzer PRIVATE -fsanitize=fuzzer)
target_link_libraries(fuzzer PRIVATE client_code fixtures fuzz_targets)
add_dependencies(fuzzer content)
