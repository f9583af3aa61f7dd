/*
 * Reads the bytes as a mesh, makes it the ground's collider, casts a ray down at it and moves a
 * character in three steps. An Error ends the attempt, and the loop is reset either way.
 */
#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "engine/physics/CharacterController.h"
#include "engine/physics/Physics.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"

// A mesh's file: what is accepted is hit by a ray and walked on.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace engine;
  try {
    // Read gives back a callable that makes the object. It is owned here until the try block ends,
    // so it outlasts the last move.
    Own<Object> mesh = AssetFormat::Read("Mesh", std::string(data, data + size), "")(nullptr);
    SceneObject::Create("ground").Add<MeshCollider>().SetMesh(static_cast<Mesh*>(mesh.Get()));
    Physics::CastRay({0.1f, 100, 0.1f}, -kUp);
    auto& character = SceneObject::Create("character").Add<CharacterController>();
    for (float x : {1, -2, 3}) character.Move({x, -1, 0.5f});
  } catch (const Error&) {
  }
  Loop::Reset();
  return 0;
}
