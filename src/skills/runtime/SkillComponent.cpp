#include "skills/runtime/SkillComponent.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void SkillComponent::Init() {
  NOT_BUILT_YET();
}

void SkillComponent::Clear() {
  NOT_BUILT_YET();
}

void SkillComponent::OnUpdate() {
  NOT_BUILT_YET();
}

void SkillComponent::OnSkillMovementCompleteCallback() {
  NOT_BUILT_YET();
}

}  // namespace game
