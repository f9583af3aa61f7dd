# The drawer and its window (src/display).
target_link_libraries(client_libraries INTERFACE EGL GLESv2 SDL2)
