# Fuzz targets: every tests/fuzz/NAME.cpp defines LLVMFuzzerTestOneInput for something that reads foreign bytes.
# The address-sanitized build makes a fuzzer of each (target fuzzers; run them with tools/fuzz). Every build
# puts them into the tests, which run the inputs kept in tests/fuzz/inputs/NAME.
file(GLOB FUZZ_SOURCES CONFIGURE_DEPENDS tests/fuzz/*.cpp)

add_custom_target(fuzzers)
set(declarations "")
set(table "")
foreach(source ${FUZZ_SOURCES})
  cmake_path(GET source STEM name)
  if(SANITIZE MATCHES address)
    add_executable(fuzz_${name} EXCLUDE_FROM_ALL ${source})
    target_compile_options(fuzz_${name} PRIVATE -fsanitize=fuzzer)
    target_link_options(fuzz_${name} PRIVATE -fsanitize=fuzzer)
    target_link_libraries(fuzz_${name} PRIVATE client_code)
    target_precompile_headers(fuzz_${name} PRIVATE src/precompiled.h)
    add_dependencies(fuzzers fuzz_${name})
  endif()
  set_property(SOURCE ${source} TARGET_DIRECTORY tests PROPERTY COMPILE_DEFINITIONS LLVMFuzzerTestOneInput=Fuzz${name})
endforeach()
