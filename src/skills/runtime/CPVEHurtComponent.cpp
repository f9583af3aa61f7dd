#include "skills/runtime/CPVEHurtComponent.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void CPVEHurtComponent::Clear() {
  NOT_BUILT_YET();
}

void CPVEHurtComponent::Stop() {
  NOT_BUILT_YET();
}

}  // namespace game
