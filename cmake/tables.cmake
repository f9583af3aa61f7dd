# Compiles content/tables/ into content/tables/ of the build folder, where the resource facade's bundles come from.
file(GLOB_RECURSE TABLE_SOURCES CONFIGURE_DEPENDS content/tables/*.xml)
set(TABLES_STAMP ${CMAKE_BINARY_DIR}/tables.stamp)
add_custom_command(
  OUTPUT ${TABLES_STAMP}
  COMMAND Python3::Interpreter tools/tables.py content/tables ${CMAKE_BINARY_DIR}/content/tables
  COMMAND ${CMAKE_COMMAND} -E touch ${TABLES_STAMP}
  DEPENDS ${TABLE_SOURCES} tools/tables.py
  WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
  VERBATIM)
add_custom_target(tables DEPENDS ${TABLES_STAMP})
add_dependencies(client tables)
add_dependencies(tests tables)
