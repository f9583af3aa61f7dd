# tools/describe.py describes the classes of all headers, unit by unit. It runs again only for a unit one of whose
# headers changed, or a header that those need.

# The core is what descriptions are made of; those of its vectors and colours are in MathClasses.cpp.
set(UNDESCRIBED "^(src/(engine/core|script)(/|$)|(src/engine|tests)$)")

precompile(describe ${CMAKE_SOURCE_DIR}/src/precompiled.h ${LANGUAGE_FLAGS})

# describe(TARGET UNIT FOLDER...) makes described/UNIT.inc.
function(describe target unit)
  set(stem described/${unit})
  list(TRANSFORM ARGN PREPEND ${ROOT}/ OUTPUT_VARIABLE folders)
  file(GLOB describer CONFIGURE_DEPENDS RELATIVE ${CMAKE_BINARY_DIR} tools/describe.py tools/description/*.py)
  list(TRANSFORM describer PREPEND ${CMAKE_BINARY_DIR}/ OUTPUT_VARIABLE describer_files)
  add_custom_command(
    OUTPUT ${stem}.inc
    COMMAND ${CMAKE_SOURCE_DIR}/tools/build/cached.py --depfile ${stem}.d --outputs ${stem}.inc
            --inputs ${describer} ${stem}.h precompiled/describe.pch.sum --
            ${ROOT}/tools/build/in_turn ${ROOT}/tools/describe.py --output ${stem} --folders ${folders}
            -- ${LANGUAGE_FLAGS} -include-pch precompiled/describe.pch
    DEPENDS ${describer_files} ${CMAKE_BINARY_DIR}/${stem}.h ${CMAKE_BINARY_DIR}/precompiled/describe.pch
    DEPFILE ${CMAKE_BINARY_DIR}/${stem}.d
    COMMENT "Describing ${ARGN}"
    VERBATIM)
  add_dependencies(${target} precompiled_describe described_headers)
  string(REPLACE ";" : folders "${ARGN}")
  set_property(GLOBAL APPEND PROPERTY DESCRIBED_UNITS ${unit}:${folders})
endfunction()

# Makes described/UNIT.h for each unit: the headers that describing its folders takes.
function(list_described_headers)
  get_property(units GLOBAL PROPERTY DESCRIBED_UNITS)
  list(TRANSFORM units REPLACE "([^:]+):.*" "described/\\1.h" OUTPUT_VARIABLE lists)
  add_custom_target(described_headers
    COMMAND ${CMAKE_SOURCE_DIR}/tools/build/described_headers.py ${CMAKE_BINARY_DIR}/described ${units}
    BYPRODUCTS ${lists}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Listing the headers to describe"
    VERBATIM)
  # Without a target of their own, those of the tests would wait for all of the client's objects.
  list(TRANSFORM lists REPLACE "h$" "inc")
  add_custom_target(descriptions DEPENDS ${lists})
  add_dependencies(descriptions precompiled_describe described_headers)
endfunction()
