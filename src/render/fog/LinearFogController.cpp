#include "render/fog/LinearFogController.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void LinearFogController::Init() {
  NOT_BUILT_YET();
}

}  // namespace game
