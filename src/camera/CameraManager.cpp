#include "camera/CameraManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void CameraManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

bool CameraManager::IsCameraAnimation() const {
  PATCHABLE(this);
  return mIsCameraAnimation;
}

void CameraManager::SetIsCameraAnimation(bool value) {
  PATCHABLE(this, value);
  mIsCameraAnimation = value;
}

bool CameraManager::mSmooth() const {
  NOT_BUILT_YET();
}

void CameraManager::SetmSmooth(bool) {
  NOT_BUILT_YET();
}

void CameraManager::ChangeCameraMode(CameraMode, bool) {
  NOT_BUILT_YET();
}

void CameraManager::OnUpdate() {
  NOT_BUILT_YET();
}

void CameraManager::OnLateUpdate() {
  NOT_BUILT_YET();
}

void CameraManager::ResetCamera() {
  NOT_BUILT_YET();
}

void CameraManager::EndCamera(const std::string&) {
  NOT_BUILT_YET();
}

void CameraManager::StopAllCameraAnimation() {
  NOT_BUILT_YET();
}

void CameraManager::StartColorGray(int) {
  NOT_BUILT_YET();
}

void CameraManager::CloseColorGray() {
  NOT_BUILT_YET();
}

}  // namespace game
