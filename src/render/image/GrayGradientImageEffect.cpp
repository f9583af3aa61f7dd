/*
 * Blends a tint into the picture by a shader that reads the camera's depth, and asks the camera
 * for a depth texture where needed.
 */
#include "render/image/GrayGradientImageEffect.h"

#include "engine/render/Camera.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/SceneObject.h"
#include "net/values/ObjID.h"

namespace game {

void GrayGradientImageEffect::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  auto* camera = GetSceneObject().Get<Camera>();
  if (!camera) return SetEnabled(false);
  if (!mtrl) mtrl = Make<Material>("Hiddel/Vantro/GrayGradientImageEffect");
  // True only if the camera makes the combined texture and not plain depth; with both bits set,
  // plain depth is used.
  bool withNormals =
      (camera->depthTextures & (Camera::kDepth | Camera::kDepthAndNormals)) == Camera::kDepthAndNormals;
  if (!withNormals) camera->depthTextures |= Camera::kDepth;
  mtrl->SetKeyword("_DEPTH", !withNormals);
  mtrl->SetKeyword("_DEPTH_NORMALS", withNormals);
  // Range 0 gives 1, 0.9 gives 10, and the floor caps it at 1000 instead of dividing by zero.
  mtrl->SetFloat("_Range", 1 / std::max(1 - range, 0.001f));
  mtrl->SetColor("_Tint", tint);
  mtrl->SetFloat("_Intensity", intensity);
  Rendering::Blit(&source, destination, mtrl.Get());
}

void GrayGradientImageEffect::OnDestroyed() {
  PATCHABLE(this);
  mtrl = nullptr;
}

}  // namespace game
