#pragma once

#include "engine/physics/ContactListener.h"

namespace game {

// A trigger within which the role is indoors, and the rain stays outside.
class InDoorTrigger : public ContactListener {
 public:
  void OnTriggerEntered(Collider& other) override;
  void OnTriggerLeft(Collider& other) override;
  void OnPhysicsStep() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<Collider> mVisitor;  // the role's, while it is inside
};

}  // namespace game
