# Packs content/ and the compiled tables into the bundles that the client runs from, beside the program. The packer
# finds out itself what has changed.
add_custom_target(content
  COMMAND Python3::Interpreter tools/pack.py --content content --tables ${CMAKE_BINARY_DIR}/content/tables
          --baker $<TARGET_FILE:bake_navigation> --complete --output ${CMAKE_BINARY_DIR}/packaged --version ${PROJECT_VERSION}
  WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
  VERBATIM)
add_dependencies(client content)
add_dependencies(tests content)
add_dependencies(benchmarks content)
add_dependencies(content tables)
