/*
 * Turns its object along the camera's forward direction. A frame uses the camera that the frame
 * before it found, then looks for the next one; a disabled camera counts as none.
 */
#include "camera/addons/LookAtCamera.h"

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void LookAtCamera::OnFirstFrame() {
  PATCHABLE(this);
  mTransform = &GetTransform();
}

void LookAtCamera::OnFrame() {
  PATCHABLE(this);
  if (mCurrCamera) mTransform->SetRotation(LookAlong(mCurrCamera->Forward()));
  Camera* camera = CameraNow();
  mCurrCamera = camera && camera->Enabled() ? &camera->GetTransform() : nullptr;
}

}  // namespace game
