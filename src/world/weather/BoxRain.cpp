#include "world/weather/BoxRain.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void BoxRain::SetPaizPanelLock(int) {
  NOT_BUILT_YET();
}

}  // namespace game
