# Text: glyphs, line breaks, and the font that the app brings along, beside the program.
target_link_libraries(client_libraries INTERFACE freetype unibreak)
find_file(DEFAULT_FONT wqy-microhei.ttc PATHS /usr/share/fonts/truetype/wqy REQUIRED)
configure_file(${DEFAULT_FONT} fonts/Default.ttc COPYONLY)
