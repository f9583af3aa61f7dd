#include "render/screen/VXRBlackCamera.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void VXRBlackCamera::StartFade(int, int, int, int) {
  NOT_BUILT_YET();
}

void VXRBlackCamera::End() {
  NOT_BUILT_YET();
}

}  // namespace game
