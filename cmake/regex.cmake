target_link_libraries(client_code PUBLIC pcre2-8)
