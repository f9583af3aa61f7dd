#pragma once

#include "camera/CameraMode.h"
#include "engine/scene/Component.h"

#include "engine/render/Camera.h"

namespace game {

// The game camera.
class CameraManager : public Component {
 public:
  static inline Ref<CameraManager> Instance;

  void OnCreated() override;

  bool m_FirstIntoScene = true;  // the next scene entry places the camera as on a first one
  bool mIsCameraAnimation = false;

  READABLE bool IsCameraAnimation() const;
  void SetIsCameraAnimation(bool value);
  READABLE bool mSmooth() const;
  void SetmSmooth(bool value);

  void ChangeCameraMode(CameraMode mode, bool restDirect);
  void OnUpdate();
  void OnLateUpdate();

  Ref<Camera> mCurrentCamera;
  void ResetCamera();
  void EndCamera(const std::string& ident);
  void StopAllCameraAnimation();
  void StartColorGray(int delayResume);
  void CloseColorGray();
};

}  // namespace game
