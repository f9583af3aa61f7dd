#pragma once

#include "engine/physics/ContactListener.h"

namespace game {

// The box around the game camera. It hides the units that come into it.
class CameraCollision : public ContactListener {
 public:
  bool isActive = true;  // off, it still shows those that leave

  void SetActive(bool flag);
  void OnTriggerEntered(Collider& other) override;
  void OnTriggerLeft(Collider& other) override;
  void OnDisabled() override;
};

}  // namespace game
