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

void SkillComponent::ReleaseSkill(int64_t, const Vector3&) {
  NOT_BUILT_YET();
}

int64_t SkillComponent::GetAttackSkillByIndex(int) {
  NOT_BUILT_YET();
}

void SkillComponent::OnArrowAttackCommandEvent() {
  NOT_BUILT_YET();
}

void SkillComponent::InitDash() {
  NOT_BUILT_YET();
}

bool SkillComponent::InDashCD() {
  NOT_BUILT_YET();
}

void SkillComponent::OnSendAttack2Server(int) {
  NOT_BUILT_YET();
}

void SkillComponent::OnSkillReleaseStartIndexEvent(const std::string&) {
  NOT_BUILT_YET();
}

void SkillComponent::OnSendRemote2Server(int) {
  NOT_BUILT_YET();
}

void SkillComponent::OnRemoteReleaseStartIndexEvent(int) {
  NOT_BUILT_YET();
}

}  // namespace game
