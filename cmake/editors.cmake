# editor/compile_commands.json, for clangd: each source by itself, where the other one lists the joined units. clangd
# reads no precompiled header that the compiler has made, so it gets the text of that.
list(TRANSFORM COMPILE_FLAGS REPLACE "[\"\\]" "\\\\\\0" OUTPUT_VARIABLE flags)
list(JOIN flags "\", \"" flags)

file(GLOB_RECURSE sources CONFIGURE_DEPENDS src/*.cpp tests/*.cpp)
foreach(source ${sources})
  cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${CMAKE_SOURCE_DIR} OUTPUT_VARIABLE folder)
  string(REGEX REPLACE "/.*" "" folder ${folder})
  list(APPEND commands "{\"directory\": \"${CMAKE_BINARY_DIR}\", \"file\": \"${source}\", \"arguments\": \
[\"${CMAKE_CXX_COMPILER}\", \"${flags}\", \"-include\", \"${ROOT}/${folder}/precompiled.h\", \"-c\", \"${source}\"]}")
endforeach()
list(JOIN commands ",\n" commands)
file(CONFIGURE OUTPUT editor/compile_commands.json CONTENT "[\n${commands}\n]\n" @ONLY)
