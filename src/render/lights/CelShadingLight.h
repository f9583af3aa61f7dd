#pragma once

#include "engine/render/materials/ShaderProperty.h"
#include "engine/scene/Component.h"

namespace game {

// The light that cel-shaded models take their direction from. One at a time is active.
class CelShadingLight : public Component {
 public:
  static inline Ref<CelShadingLight> activeLight;
  bool isActive = false;  // it registers itself

  static void RegisterActiveLight(CelShadingLight* light);
  static void UnregisterActiveLight(CelShadingLight* light);

  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static void Publish(ShaderProperty property);

  int _CelShadingLightDir = -1;
};

}  // namespace game
