# Bullet in double precision: in single precision its sweeps over large floors are off by more than a character's skin.
target_link_libraries(client_libraries INTERFACE BulletCollision-float64 LinearMath-float64)

# The packer's baker of navigation meshes. It is made of the engine alone, so that work on the client leaves it be.
add_executable(bake_navigation "$<FILTER:$<TARGET_OBJECTS:client_code>,INCLUDE,/src_engine>")
target_link_libraries(bake_navigation PRIVATE client_libraries)
add_sources(bake_navigation client tools/navigation/main.cpp)
add_dependencies(content bake_navigation)
