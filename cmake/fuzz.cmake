# Every tests/fuzz/NAME.cpp defines LLVMFuzzerTestOneInput for something that reads foreign bytes. The build
# with the address sanitizer makes a fuzzer of each, which tools/fuzz runs; all builds make a test of it that
# runs the inputs kept in tests/fuzz/inputs/NAME.
file(GLOB FUZZ_SOURCES CONFIGURE_DEPENDS tests/fuzz/*.cpp)
if(SANITIZE MATCHES address)
  foreach(target client_code client)  # they share a precompiled header
    target_compile_options(${target} PRIVATE -fsanitize=fuzzer-no-link)
  endforeach()
endif()
add_custom_target(fuzzers)
add_dependencies(fuzzers content)
foreach(source ${FUZZ_SOURCES})
  cmake_path(GET source STEM name)
  configure_file(cmake/FuzzInputsTest.cpp.in generated/tests/fuzz/${name}Test.cpp @ONLY)
  target_sources(tests PRIVATE ${CMAKE_BINARY_DIR}/generated/tests/fuzz/${name}Test.cpp)
  if(SANITIZE MATCHES address)
    add_executable(fuzz_${name} EXCLUDE_FROM_ALL ${source})
    target_include_directories(fuzz_${name} PRIVATE tests)
    target_link_options(fuzz_${name} PRIVATE -fsanitize=fuzzer)
    target_link_libraries(fuzz_${name} PRIVATE client_code)
    target_precompile_headers(fuzz_${name} PRIVATE src/precompiled.h)
    add_dependencies(fuzzers fuzz_${name})
  endif()
endforeach()
