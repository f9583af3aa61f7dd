#include "actions/movement/FlyComponent.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void FlyComponent::StopFly() {
  NOT_BUILT_YET();
}

}  // namespace game
