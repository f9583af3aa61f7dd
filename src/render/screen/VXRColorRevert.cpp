/*
 * Defines StartRevert as a not-built-yet marker that ignores its argument.
 */
#include "render/screen/VXRColorRevert.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void VXRColorRevert::StartRevert(int) {
  NOT_BUILT_YET();
}

}  // namespace game
