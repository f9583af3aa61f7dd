#include "render/screen/VXRBrokenScreen.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void VXRBrokenScreen::StartBrokenScreen(int) {
  NOT_BUILT_YET();
}

}  // namespace game
