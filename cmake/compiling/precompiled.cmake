# precompile(NAME HEADER FLAG...) makes precompiled/NAME.pch. It holds its checkout's paths, so it is built outside
# the compiler cache, which knows it by NAME.pch.sum: a sum of the headers that went into it.
function(precompile name header)
  set(output precompiled/${name}.pch)
  file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/precompiled)
  add_custom_command(
    OUTPUT ${output}
    COMMAND ${IN_TURN} ${CMAKE_CXX_COMPILER} ${ARGN} -fpch-instantiate-templates -Xclang -fno-pch-timestamp
            -MD -MF ${output}.d -MT ${output} -x c++-header ${header} -o ${output}
    COMMAND ${CMAKE_SOURCE_DIR}/tools/build/sum_inputs ${output}.d ${output}.sum
    DEPFILE ${CMAKE_BINARY_DIR}/${output}.d
    COMMENT "Precompiling ${name}"
    VERBATIM)
  add_custom_target(precompiled_${name} DEPENDS ${output})
endfunction()

# add_sources(TARGET PRECOMPILED SOURCE...): each source is compiled by itself, on that precompiled header.
function(add_sources target precompiled)
  target_sources(${target} PRIVATE ${ARGN})
  add_dependencies(${target} precompiled_${precompiled})
  set_property(SOURCE ${ARGN} PROPERTY COMPILE_OPTIONS -include-pch precompiled/${precompiled}.pch)
  set_property(SOURCE ${ARGN} APPEND PROPERTY OBJECT_DEPENDS ${CMAKE_BINARY_DIR}/precompiled/${precompiled}.pch)
endfunction()
