#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// Walks an upright body through the scene: walls stop it, it steps onto what is lower than its middle, and
// falls where nothing carries it.
class CharacterController : public Component {
 public:
  Vector3 center{0};  // of the body, seen from the object
  float radius = 0.5f;
  float height = 2;

  // Walks on the ground for this frame; the upright part of the velocity doesn't count.
  void SimpleMove(const Vector3& velocity);

 private:
  float mFallSpeed = 0;
};

}  // namespace engine
