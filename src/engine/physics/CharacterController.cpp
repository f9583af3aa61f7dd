#include "engine/physics/CharacterController.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"

namespace engine {

void CharacterController::SimpleMove(const Vector3& velocity) {
  constexpr float kGravity = 9.81f;
  float seconds = float(Time::Delta());
  Vector3 middle = GetTransform().PointToWorld(center);
  Vector3 step = Vector3(velocity.x, 0, velocity.z) * seconds;
  float length = glm::length(step);
  if (std::optional<RayHit> wall; length > 0 && (wall = Physics::CastRay(middle, step, length + radius)))
    step *= std::max(wall->distance - radius, 0.f) / length;

  mFallSpeed += kGravity * seconds;
  float fall = mFallSpeed * seconds;
  if (std::optional<RayHit> ground = Physics::CastRay(middle + step, -kUp, height / 2 + fall)) {
    fall = ground->distance - height / 2;
    mFallSpeed = 0;
  }
  GetTransform().SetPosition(GetTransform().Position() + step - kUp * fall);
}

}  // namespace engine
