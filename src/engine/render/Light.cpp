/*
 * Lists the running lights in the order of their enabling, and picks the directional ones whose
 * mask has the bit of the layer.
 */
#include "engine/render/Light.h"

namespace engine {

static std::vector<Light*> gRunningLights;

std::vector<Light*> Light::Directional(int layer) {
  std::vector<Light*> lights;
  for (Light* light : gRunningLights)
    if (light->kind == Kind::Directional && light->cullingMask >> (layer & 31) & 1) lights.push_back(light);
  return lights;
}

void Light::OnEnabled() {
  gRunningLights.push_back(this);
}

void Light::OnDisabled() {
  std::erase(gRunningLights, this);
}

}  // namespace engine
