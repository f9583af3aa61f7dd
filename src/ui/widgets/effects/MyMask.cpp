/*
 * Collects its renderers on the first frame and passes the materials GetMaterial picks, with its
 * own corners, to UIDepthWithMask::Clip. An empty pick leaves every material untouched.
 */
#include "ui/widgets/effects/MyMask.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/widgets/effects/UIDepthWithMask.h"

namespace game {

void MyMask::OnFirstFrame() {
  PATCHABLE(this);
  std::vector<Renderer*> renderers = GetSceneObject().GetAll<Renderer>();
  // The object's own renderer goes first, and is in the list twice if GetAll has found it too.
  if (auto* own = GetSceneObject().Get<Renderer>()) renderers.insert(renderers.begin(), own);
  std::vector<Vector3> corners = GetRectTransform().WorldCorners();
  UIDepthWithMask::Clip(GetMaterial(renderers), corners);
}

std::vector<Material*> MyMask::GetMaterial(const std::vector<Renderer*>& list) const {
  PATCHABLE(this, list);
  return {};
}

}  // namespace game
