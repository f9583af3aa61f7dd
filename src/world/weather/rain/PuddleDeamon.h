#pragma once

#include "engine/render/materials/ShaderProperty.h"
#include "engine/scene/Component.h"

namespace game {

// Fades the puddles on the ground in and out.
class PuddleDeamon : public Component {
 public:
  static constexpr const char* puddleKeyword = "PUDDLE_PROCEDURAL";

  float blend = 0;

  void BlendIn();
  void BlendOut();
  static void EnablePuddle();
  static void DisablePuddle();
  static void SetBlendAs1();

  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  static inline int puddleBlendPropId = ShaderProperty::IdOf("_PuddleBlend");
  float flag = 0;  // the direction of the fade
};

}  // namespace game
