#pragma once

#include "engine/core/math/Math.h"
#include "engine/physics/ContactListener.h"

namespace game {

// An invisible wall, which breaks the automatic path of a role that touches it.
class AirWallCollision : public ContactListener {
 public:
  Vector3 oldPos{0};

  void OnContactBegan(Collider& other) override;
  void OnContactStays(Collider& other) override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void AnnounceRemoval();
};

}  // namespace game
