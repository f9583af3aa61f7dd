#pragma once

#include "engine/core/math/Math.h"
#include "ui/widgets/effects/UIDepthBaseOn.h"

namespace engine {
class Material;
class RectTransform;
}  // namespace engine

namespace game {

// Also clips the effect to the scroll view around it, once. That is written to materials which other effects
// share, and only to those whose shader knows of it.
class UIDepthWithMask : public UIDepthBaseOn {
 public:
  void OnFrame() override;
  void CheckRect();
  void CheckMaskBroad();
  std::vector<Material*> GetMaterial(const std::vector<Ref<Renderer>>& list) const;

  HIDDEN static void Clip(const std::vector<Material*>& materials, const std::vector<Vector3>& worldCorners);

 private:
  OPEN_TO_SCRIPTS;

  Ref<RectTransform> targetRect;
  std::vector<Vector3> corners = std::vector<Vector3>(4, Vector3(0));
  float minX = 0, minY = 0, maxX = 0, maxY = 0;
  bool Changed = false;
};

}  // namespace game
