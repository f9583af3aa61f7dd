#include "skills/buffs/BuffComponent.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void BuffComponent::Init() {
  NOT_BUILT_YET();
}

void BuffComponent::Clear() {
  NOT_BUILT_YET();
}

void BuffComponent::OnUpdate() {
  NOT_BUILT_YET();
}

void BuffComponent::Show(bool) {
  NOT_BUILT_YET();
}

int64_t BuffComponent::HasBuff(BuffType) {
  NOT_BUILT_YET();
}

IBuff* BuffComponent::GetBuff(int64_t) {
  NOT_BUILT_YET();
}

void BuffComponent::ShowAllBuffEffect() {
  NOT_BUILT_YET();
}

}  // namespace game
