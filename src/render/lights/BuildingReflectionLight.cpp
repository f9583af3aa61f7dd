/*
 * Publishes the direction towards this light to all shaders on each frame, so that it follows when
 * the object turns.
 */
#include "render/lights/BuildingReflectionLight.h"

#include "engine/render/materials/ShaderProperty.h"
#include "engine/render/materials/ShaderValues.h"
#include "engine/scene/Transform.h"

namespace game {

void BuildingReflectionLight::OnCreated() {
  PATCHABLE(this);
  lightDirPropID = ShaderProperty::IdOf("_BuildingReflectionLightDir");
}

void BuildingReflectionLight::OnFrame() {
  PATCHABLE(this);
  // The light shines along Forward, hence the minus.
  ShaderValues::Global().SetVector(lightDirPropID, {-GetTransform().Forward(), 0});
}

}  // namespace game
