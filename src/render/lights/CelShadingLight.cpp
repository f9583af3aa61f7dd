/*
 * Publishes the direction of the one active light to all shaders, when it registers and on each
 * frame after.
 */
#include "render/lights/CelShadingLight.h"

#include "engine/render/materials/ShaderValues.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"

namespace game {

void CelShadingLight::OnCreated() {
  PATCHABLE(this);
  _CelShadingLightDir = ShaderProperty::IdOf("_CelShadingLightDir");
  if (isActive) RegisterActiveLight(this);
}

void CelShadingLight::OnFrame() {
  PATCHABLE(this);
  // Any running instance publishes the active light, not itself.
  if (activeLight) Publish(_CelShadingLightDir);
}

void CelShadingLight::RegisterActiveLight(CelShadingLight* light) {
  PATCHABLE(light);
  // Another light simply replaces the active one.
  if (!light || light == activeLight.Get()) return;
  activeLight = light;
  Publish("_CelShadingLightDir");
}

void CelShadingLight::UnregisterActiveLight(CelShadingLight* light) {
  PATCHABLE(light);
  // The shaders keep the last published direction.
  if (light == activeLight.Get()) activeLight = nullptr;
}

// The fourth number tells how low the light stands.
void CelShadingLight::Publish(ShaderProperty property) {
  // A light shining straight down gives 0 as the fourth number, a level one 1.
  Vector3 toLight = -activeLight->GetTransform().Forward();
  ShaderValues::Global().SetVector(property, {toLight, 1 - std::abs(toLight.y)});
}

}  // namespace game
