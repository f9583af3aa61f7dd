#pragma once

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

// A box collider between two corners, on an object of its own.
inline engine::BoxCollider& AddBox(const engine::Vector3& min, const engine::Vector3& max,
                                   engine::Transform* parent = nullptr) {
  engine::SceneObject& object = engine::SceneObject::Create("box", parent);
  object.GetTransform().SetPosition((min + max) / 2.f);
  object.GetTransform().SetLocalScale(max - min);
  return object.Add<engine::BoxCollider>();
}

// A slab, 4 wide, whose top rises from `foot` towards +X.
inline engine::BoxCollider& AddRamp(const engine::Vector3& foot, float degrees, float length,
                                    engine::Transform* parent = nullptr) {
  engine::SceneObject& object = engine::SceneObject::Create("ramp", parent);
  object.GetTransform().SetPosition(foot);
  object.GetTransform().SetAngles({0, 0, degrees});
  auto& box = object.Add<engine::BoxCollider>();
  box.SetSize({length, 1, 4});
  box.SetCenter({length / 2, -0.5f, 0});
  return box;
}
