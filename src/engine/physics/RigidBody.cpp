/*
 * Moves an object by its velocity in each physics step, spending the forces added since the last
 * one.
 */
#include "engine/physics/RigidBody.h"

#include "engine/physics/Contacts.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"

namespace engine {

void RigidBody::AddForce(const Vector3& force) {
  mForce += force;
}

void RigidBody::OnEnabled() {
  Contacts::Get().bodies.push_back(this);
}

void RigidBody::OnDisabled() {
  std::erase(Contacts::Get().bodies, this);
}

void RigidBody::Fly(float seconds) {
  Vector3 force = std::exchange(mForce, Vector3(0));
  if (mass > 0) velocity += force / mass * seconds;
  if (useGravity) velocity.y -= Physics::kGravity * seconds;
  // A drag of 2 over 0.02 seconds keeps 0.96 of the velocity; the floor of 0 keeps strong drag
  // from reversing it.
  velocity *= std::max(1 - drag * seconds, 0.f);
  if (velocity != Vector3(0)) GetTransform().SetPosition(GetTransform().Position() + velocity * seconds);
}

}  // namespace engine
