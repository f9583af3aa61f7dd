# PNG and JPEG files.
target_link_libraries(client_libraries INTERFACE stb)
