#include "render/water/VantorWater.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void VantorWater::SetReflectionNeedUpdate() {
  NOT_BUILT_YET();
}

void VantorWater::SetRefractionNeedUpdate() {
  NOT_BUILT_YET();
}

}  // namespace game
