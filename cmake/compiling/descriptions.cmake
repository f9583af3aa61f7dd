# tools/describe.py describes the classes of all headers, folder by folder. It runs again only for a folder one of
# whose headers changed, or a header that those need.

# The core is what descriptions are made of; those of its vectors and colours are in MathClasses.cpp.
set(UNDESCRIBED "^(src/(engine/core|script)(/|$)|(src/engine|tests)$)")

precompile(describe ${CMAKE_SOURCE_DIR}/src/precompiled.h ${LANGUAGE_FLAGS})

# describe(TARGET FOLDER PARTS) makes described/STEM.0.inc and so on, one for each of the folder's units.
function(describe target folder parts)
  string(REPLACE / _ stem ${folder})
  set(stem described/${stem})
  math(EXPR last "${parts} - 1")
  foreach(part RANGE ${last})
    list(APPEND outputs ${stem}.${part}.inc)
  endforeach()
  file(GLOB describer CONFIGURE_DEPENDS RELATIVE ${CMAKE_BINARY_DIR} tools/describe.py tools/description/*.py)
  list(TRANSFORM describer PREPEND ${CMAKE_BINARY_DIR}/ OUTPUT_VARIABLE describer_files)
  add_custom_command(
    OUTPUT ${outputs}
    COMMAND ${CMAKE_SOURCE_DIR}/tools/build/cached.py --depfile ${stem}.d --outputs ${outputs}
            --inputs ${describer} ${stem}.h precompiled/describe.pch.sum --
            ${ROOT}/tools/build/in_turn ${ROOT}/tools/describe.py --output ${stem} --parts ${parts}
            --folder ${ROOT}/${folder} -- ${LANGUAGE_FLAGS} -include-pch precompiled/describe.pch
    DEPENDS ${describer_files} ${CMAKE_BINARY_DIR}/${stem}.h ${CMAKE_BINARY_DIR}/precompiled/describe.pch
    DEPFILE ${CMAKE_BINARY_DIR}/${stem}.d
    COMMENT "Describing ${folder}"
    VERBATIM)
  add_dependencies(${target} precompiled_describe described_headers)
  set_property(GLOBAL APPEND PROPERTY DESCRIBED_FOLDERS ${folder})
endfunction()

# Makes described/STEM.h for each described folder: the headers that describing it takes.
function(list_described_headers)
  get_property(folders GLOBAL PROPERTY DESCRIBED_FOLDERS)
  string(REPLACE / _ lists "${folders}")
  list(TRANSFORM lists REPLACE ".+" "described/\\0.h")
  add_custom_target(described_headers
    COMMAND ${CMAKE_SOURCE_DIR}/tools/build/described_headers.py ${CMAKE_BINARY_DIR}/described ${folders}
    BYPRODUCTS ${lists}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Listing the headers to describe"
    VERBATIM)
endfunction()
