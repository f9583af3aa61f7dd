# Has tools/describe.py describe the classes of all headers of src/ and tests/, folder by folder, and builds what it
# writes. It runs again only for a folder one of whose headers changed, or a header that those include.

# describe(TARGET ROOT FOLDER): the classes of the headers in ROOT/FOLDER become part of TARGET.
function(describe target root folder)
  file(GLOB_RECURSE headers CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/${root} ${root}/${folder}/*.h)
  if(NOT headers)
    return()
  endif()
  # Parts keep the compilation of large folders parallel, and most of it untouched by a change.
  list(LENGTH headers count)
  math(EXPR last "${count} / 24")
  math(EXPR parts "${last} + 1")
  string(REPLACE / _ stem ${root}_${folder})
  set(stem ${CMAKE_BINARY_DIR}/described/${stem})
  foreach(part RANGE ${last})
    list(APPEND outputs ${stem}.${part}.cpp)
  endforeach()
  get_directory_property(definitions COMPILE_DEFINITIONS)
  list(TRANSFORM definitions PREPEND -D)
  add_custom_command(
    OUTPUT ${outputs}
    COMMAND /usr/bin/python3 tools/describe.py --output ${stem} --parts ${parts} --depfile ${stem}.d --root ${root}
            --header-list ${CMAKE_BINARY_DIR}/described/headers.txt ${headers} -- -std=c++20 -Isrc -Itests -isystem /usr/include/lua5.3 ${definitions}
    DEPENDS tools/describe.py
    DEPFILE ${stem}.d
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Describing ${root}/${folder}"
    VERBATIM)
  set_source_files_properties(${outputs} PROPERTIES COMPILE_OPTIONS "-O1;-g0;-Wno-unused-parameter")
  target_sources(${target} PRIVATE ${outputs})
endfunction()

file(GLOB_RECURSE headers CONFIGURE_DEPENDS src/*.h)
file(CONFIGURE OUTPUT described/headers.txt CONTENT "${headers}")
file(GLOB folders CONFIGURE_DEPENDS LIST_DIRECTORIES true RELATIVE ${CMAKE_SOURCE_DIR}/src
     src/* src/engine/* src/features/*)
# The core is what descriptions are made of; those of its vectors and colours are in engine/core/classes/MathClasses.cpp.
list(REMOVE_ITEM folders engine engine/core features script)
foreach(folder ${folders})
  if(IS_DIRECTORY ${CMAKE_SOURCE_DIR}/src/${folder})
    describe(client_code src ${folder})
  endif()
endforeach()
file(GLOB folders CONFIGURE_DEPENDS LIST_DIRECTORIES true RELATIVE ${CMAKE_SOURCE_DIR}/tests tests/*)
foreach(folder ${folders})
  if(IS_DIRECTORY ${CMAKE_SOURCE_DIR}/tests/${folder})
    describe(tests tests ${folder})
  endif()
endforeach()
