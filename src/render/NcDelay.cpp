/*
 * Holds the body of ResetDelay, which is the NOT_BUILT_YET marker alone.
 */
#include "render/NcDelay.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void NcDelay::ResetDelay() {
  NOT_BUILT_YET();
}

}  // namespace game
