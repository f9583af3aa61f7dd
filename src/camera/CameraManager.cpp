#include "camera/CameraManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void CameraManager::OnCreated() {
  Instance = this;
}

bool CameraManager::IsCameraAnimation() const {
  return mIsCameraAnimation;
}

void CameraManager::SetIsCameraAnimation(bool value) {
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

}  // namespace game
