#pragma once

#include "engine/render/materials/Material.h"
#include "engine/scene/Component.h"

namespace engine {
class MeshRenderer;
}  // namespace engine

namespace game {

// Fades the mesh of its object out as night falls.
class DayNightAlphaBlendCrossFade : public Component {
 public:
  bool flip = false;  // fades it in instead

  void OnCreated() override;
  void OnFrame() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  Own<Material> mtrl;
  Ref<MeshRenderer> mr;
  int colorPorpId = ShaderProperty::IdOf("_TintColor");
  float alpha = 0;  // as it was authored
};

}  // namespace game
