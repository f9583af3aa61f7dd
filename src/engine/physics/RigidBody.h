#pragma once

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// Makes the colliders of its object report their contacts, and lets forces move the object. What a contact
// means is up to the listeners: it neither stops nor turns the body.
class RigidBody : public Component {
 public:
  float mass = 1;
  float drag = 0;  // the share of its velocity that it loses in a second
  bool useGravity = true;
  Vector3 velocity{0};

  void AddForce(const Vector3& force);  // for the next physics step

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  friend class Physics;

  void Fly(float seconds);

  Vector3 mForce{0};
};

}  // namespace engine
