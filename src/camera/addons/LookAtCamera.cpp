#include "camera/addons/LookAtCamera.h"

#include "camera/CameraManager.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"

namespace game {

void LookAtCamera::OnFirstFrame() {
  PATCHABLE(this);
  mTransform = &GetTransform();
}

void LookAtCamera::OnFrame() {
  PATCHABLE(this);
  if (mCurrCamera) mTransform->SetRotation(LookAlong(mCurrCamera->Forward()));
  Camera* camera = CameraManager::Instance ? CameraManager::Instance->mCurrentCamera.Get() : nullptr;
  mCurrCamera = camera && camera->Enabled() ? &camera->GetTransform() : nullptr;
}

}  // namespace game
