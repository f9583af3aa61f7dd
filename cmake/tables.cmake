# Compiles content/tables/ into content/tables/ of the build folder, where the resource facade's bundles come from. The
# compiler finds out itself what has changed.
add_custom_target(tables
  COMMAND Python3::Interpreter tools/tables.py content/tables ${CMAKE_BINARY_DIR}/content/tables content
  WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
  VERBATIM)
add_dependencies(client tables)
add_dependencies(tests tables)
