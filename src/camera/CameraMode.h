#pragma once

namespace game {

// How the game camera follows the role. The numbers are the keys of the camera's parameter rows.
enum CameraMode {
  CameraMode_Unknown = 0,
  CameraMode_25DLock = 1,
  CameraMode_25 = 2,
  CameraMode_3D = 3,
  CameraMode_LockTarget = 4,
  CameraMode_Max = 5,
};

}  // namespace game
