#include "render/shadows/ShadowOcclusionDynamic.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void ShadowOcclusionDynamic::SetNightLightsVisible(bool) {
  NOT_BUILT_YET();
}

}  // namespace game
