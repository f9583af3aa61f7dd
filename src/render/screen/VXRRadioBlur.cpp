#include "render/screen/VXRRadioBlur.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void VXRRadioBlur::StartBlur(float, float, int) {
  NOT_BUILT_YET();
}

}  // namespace game
