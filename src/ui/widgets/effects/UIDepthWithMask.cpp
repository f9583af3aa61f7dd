/*
 * Adds clipping to the sorting of its base class. Each frame CheckRect looks for a scroll view
 * until it has one, and CheckMaskBroad then writes the corners of that view into the materials, a
 * single time. Clip is static and depends on no component, so MyMask uses it as well.
 */
#include "ui/widgets/effects/UIDepthWithMask.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"

namespace game {

void UIDepthWithMask::OnFrame() {
  PATCHABLE(this);
  UIDepthBaseOn::OnFrame();
  CheckRect();
  CheckMaskBroad();
}

void UIDepthWithMask::CheckRect() {
  PATCHABLE(this);
  Transform* above = GetTransform().Parent();
  // Starts at the parent and goes up ten levels at most. While nothing is found, the search is
  // repeated each frame, so an effect may be put under its view later.
  for (int level = 0; !targetRect && above && level < kLevelsSearched; ++level, above = above->Parent())
    if (auto* view = above->GetSceneObject().Get<ScrollRect>()) targetRect = &view->GetRectTransform();
}

void UIDepthWithMask::CheckMaskBroad() {
  PATCHABLE(this);
  if (!targetRect || Changed) return;
  corners = targetRect->WorldCorners();
  minX = corners[0].x, minY = corners[0].y;
  maxX = corners[2].x, maxY = corners[2].y;
  Clip(GetMaterial(mRenders), corners);
  // Set even if no material qualified, so the search for materials isn't repeated.
  Changed = true;
}

std::vector<Material*> UIDepthWithMask::GetMaterial(const std::vector<Ref<Renderer>>& list) const {
  PATCHABLE(this, list);
  std::vector<Material*> clipping;
  for (const Ref<Renderer>& renderer : list) {
    Material* material = renderer ? renderer->SharedMaterial() : nullptr;
    // The text may stand anywhere in the shader's name. A material shared by two renderers is
    // listed twice and merely gets the same values again.
    if (material && material->ShaderName().find("MaskEffect") != std::string::npos)
      clipping.push_back(material);
  }
  return clipping;
}

void UIDepthWithMask::Clip(const std::vector<Material*>& materials,
                           const std::vector<Vector3>& worldCorners) {
  // Corners 0 and 2 are taken as the least and the greatest, so the list needs at least three
  // entries.
  for (Material* material : materials) {
    material->SetFloat("_MinX", worldCorners[0].x);
    material->SetFloat("_MinY", worldCorners[0].y);
    material->SetFloat("_MaxX", worldCorners[2].x);
    material->SetFloat("_MaxY", worldCorners[2].y);
  }
}

}  // namespace game
