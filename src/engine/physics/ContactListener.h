#pragma once

#include "engine/scene/Component.h"

namespace engine {

class Collider;

// A component that is told, in the physics step, what the colliders of its object touch. One of the two must
// be on an object with a RigidBody, or be a character controller in a trigger; and their layers must meet.
// A contact whose collider is switched off or destroyed ends without a call.
class ContactListener : public Component {
 public:
  ContactListener();
  ~ContactListener() override;

  // One of the two is a trigger.
  HIDDEN virtual void OnTriggerEntered(Collider& /*other*/) {}
  HIDDEN virtual void OnTriggerStays(Collider& /*other*/) {}
  HIDDEN virtual void OnTriggerLeft(Collider& /*other*/) {}
  // Neither is.
  HIDDEN virtual void OnContactBegan(Collider& /*other*/) {}
  HIDDEN virtual void OnContactStays(Collider& /*other*/) {}
  HIDDEN virtual void OnContactEnded(Collider& /*other*/) {}
};

}  // namespace engine
