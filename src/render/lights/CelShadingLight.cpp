#include "render/lights/CelShadingLight.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void CelShadingLight::RegisterActiveLight(CelShadingLight*) {
  NOT_BUILT_YET();
}

}  // namespace game
