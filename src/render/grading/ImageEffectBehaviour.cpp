#include "render/grading/ImageEffectBehaviour.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

UserLutComponent* ImageEffectBehaviour::UserLut() {
  NOT_BUILT_YET();
}

}  // namespace game
