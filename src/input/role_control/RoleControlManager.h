#pragma once

#include "engine/scene/Component.h"

namespace game {

// Turns input into the control of the role.
class RoleControlManager : public Component {
 public:
  static inline Ref<RoleControlManager> Instance;

  void OnCreated() override;

  void OnUpdate();
  void SetUnControl(int frame);

  bool mPassiveMove = false;  // the server moves the role
  Vector3 mRolePrePos{0};
  bool mIsMoving = false;  // the player steers the role
};

}  // namespace game
