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
  bool mIsSelectCopy = false;
  bool mIsMoving = false;  // the player steers the role
  bool mIsPress = false;   // the joystick is held

  bool mDirectionRevert = false;  // a buff mirrors the joystick
  void SetUnRotate(int frame);
  Vector3 GetJoyStickForward();
  bool StopSocialcontact();  // whether it has broken off an action
  void SendPosition2Server(const Vector3& curr, const Vector3& next, float speed, float rotateSpeed);
  void SendStop2Server();
  float mMoveSpeed = 0;
};

}  // namespace game
