#include "ui/widgets/effects/MyMask.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/widgets/effects/UIDepthWithMask.h"

namespace game {

void MyMask::OnFirstFrame() {
  PATCHABLE(this);
  UIDepthWithMask::Clip(GetMaterial(GetSceneObject().GetAll<Renderer>()), GetRectTransform().WorldCorners());
}

std::vector<Material*> MyMask::GetMaterial(const std::vector<Renderer*>& list) const {
  PATCHABLE(this, list);
  return {};
}

}  // namespace game
