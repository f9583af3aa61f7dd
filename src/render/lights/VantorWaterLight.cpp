/*
 * Publishes the reversed forward axis of its object to all shaders every frame, with a w of 0 as
 * for directions.
 */
#include "render/lights/VantorWaterLight.h"

#include "engine/render/materials/ShaderProperty.h"
#include "engine/render/materials/ShaderValues.h"
#include "engine/scene/Transform.h"

namespace game {

void VantorWaterLight::OnFrame() {
  PATCHABLE(this);
  static const ShaderProperty kDirection("_VantorWaterLightDir");
  ShaderValues::Global().SetVector(kDirection, {-GetTransform().Forward(), 0});
}

}  // namespace game
