#pragma once

#include "engine/render/materials/ShaderProperty.h"
#include "engine/scene/Component.h"

namespace game {

class BoxRain;

// Fades the rain's sky and fog in and out.
class BoxRainDeamom : public Component {
 public:
  HIDDEN static constexpr const char* kSkyKeyword = "RAIN_SKYBOX";

  Ref<BoxRain> boxRain;
  float blend = 0;

  void BlendIn();
  void BlendOut();
  // At full strength, at once.
  static void EnableRainSkybox(BoxRain* boxRain);
  static void DisableRainSkybox();
  static void EnableRainFog(BoxRain& boxRain);
  static void DisableRainFog();

  void OnCreated() override;
  void OnFrame() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  static inline int skyboxBlendPropId = ShaderProperty::IdOf("_RainSkyboxBlend");
  static inline int skyboxCubePropId = ShaderProperty::IdOf("_RainCube");
  float flag = 0;  // the direction of the fade
};

}  // namespace game
