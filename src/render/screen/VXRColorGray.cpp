/*
 * Defines both methods as not-built-yet markers that ignore their argument.
 */
#include "render/screen/VXRColorGray.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void VXRColorGray::StartGray(int) {
  NOT_BUILT_YET();
}

void VXRColorGray::ResetIndex(int) {
  NOT_BUILT_YET();
}

}  // namespace game
