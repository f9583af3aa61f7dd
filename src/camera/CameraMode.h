#pragma once

#include <cstdint>

namespace game {

// How the game camera follows the role. The numbers are the keys of the camera's parameter rows.
enum CameraMode : int32_t {
  CameraMode_Unknown = 0,
  CameraMode_25DLock = 1,  // at the row's pitch
  CameraMode_25 = 2,       // the player changes the pitch within the row's range
  CameraMode_3D = 3,
  CameraMode_LockTarget = 4,  // keeps the role and a boss in view
  CameraMode_Max = 5,
};

// What the role is doing, which decides the zoom.
enum CameraAction : int32_t {
  CameraAction_None = 0,  // the player's own zoom
  CameraAction_Normal = 1,
  CameraAction_Task = 2,
  CameraAction_Attack = 3,
  CameraAction_Follow = 4,
  CameraAction_Boss = 5,
  CameraAction_Fashion = 6,
};

// Which of the row's speeds the camera turns at.
enum CameraRotateMode : int32_t {
  CameraRotateMode_Auto = 0,
  CameraRotateMode_Reset = 1,
  CameraRotateMode_Manul = 2,
};

enum LookAtSide : int32_t { LookAtAuto = 0, LookAtFromBack = 1, LookAtFromLeft = 2, LookAtFromRight = 3 };

}  // namespace game
