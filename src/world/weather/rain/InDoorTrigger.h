#pragma once

#include "engine/physics/ContactListener.h"

namespace game {

// A trigger within which the role is indoors, and the rain stays outside.
class InDoorTrigger : public ContactListener {
 public:
  void OnTriggerEntered(Collider& other) override;
  void OnTriggerLeft(Collider& other) override;
};

}  // namespace game
