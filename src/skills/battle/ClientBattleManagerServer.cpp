/*
 * Plays on a unit what a released skill calls for. The handlers first turn the skill id into its
 * table entry through ReleasedSkill, whose null means an unknown skill or a missing sender, so one
 * check covers both. Attacks, shots and rolls then go to the sender's animator, while the
 * OnServerReleaseSkill overloads pass the skill to EffectManager. Those overloads differ in what
 * the skill is aimed at: one enemy with a position, several positions, or several targets.
 */
#include "skills/battle/ClientBattleManager.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/log/LogManager.h"
#include "net/values/ObjID.h"
#include "skills/effects/EffectManager.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillStepType.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

// Null also without somebody to play it.
SkillInfo* ReleasedSkill(const IUnitObject* sender, int64_t skillId) {
  // Looked up before the sender is considered, so an unknown id is logged even when there is no
  // sender.
  SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  if (!skill) LogManager::LogError("SkillInfo is null!");
  return sender ? skill : nullptr;
}

}  // namespace

void ClientBattleManager::OnServerReleaseAttack(IUnitObject* sender, IUnitObject* turn2Target,
                                                int64_t skillId) {
  PATCHABLE(this, sender, turn2Target, skillId);
  const SkillInfo* skill = ReleasedSkill(sender, skillId);
  if (!skill || !sender->AnimatorComponent) return;
  // An NPC is forced into a state by name, so step 2 plays "Attack_2"; other units hand the bare
  // step number to PlayAttackAction.
  if (sender->AsNpc()) {
    sender->AnimatorComponent->Force(fmt::format("Attack_{}", skill->mAttackStep));
  } else {
    sender->AnimatorComponent->PlayAttackAction(skill->mAttackStep);
  }
}

void ClientBattleManager::OnServerReleaseRemote(IUnitObject* sender, int64_t skillId,
                                                const Vector3& position) {
  PATCHABLE(this, sender, skillId, position);
  const SkillInfo* skill = ReleasedSkill(sender, skillId);
  if (!skill || !sender->AnimatorComponent) return;
  sender->AnimatorComponent->PlayArrowAction(skill->mAttackStep);
  // A sender without an animator has returned above, so its RemotePosition keeps the earlier
  // value.
  if (sender->SkillComponent) sender->SkillComponent->RemotePosition = position;
}

void ClientBattleManager::OnServerReleaseRoll(IUnitObject* sender, int64_t skillId) {
  PATCHABLE(this, sender, skillId);
  const SkillInfo* skill = ReleasedSkill(sender, skillId);
  if (!skill) return;
  // A missing first step is logged but doesn't stop the roll, as the choice of animation below
  // needs just the skill's own step type.
  if (!SkillData::GetSkillStepInfo(skill->StepId(1)))
    LogManager::LogError("OnServerReleaseRoll null:", skillId, "  ", skill->StepId(1));
  bool isBack = skill->mSkillStepType == SkillStepType::Skill_RollBack;
  if (sender->AnimatorComponent)
    sender->AnimatorComponent->Force(isBack ? ActionDefine::RollBack : ActionDefine::Roll);
}

void ClientBattleManager::OnServerReleaseSkill(IUnitObject* sender, IUnitObject* enemy, int64_t skillId,
                                               int64_t uuid, const Vector3& pos, int64_t skillIndex) {
  PATCHABLE(this, sender, enemy, skillId, uuid, pos, skillIndex);
  // A skill that isn't null also proves that there is a sender, which is why both can be
  // dereferenced here.
  if (SkillInfo* skill = ReleasedSkill(sender, skillId))
    EffectManager::Instance->PlaySkill(*sender, *skill, uuid, enemy, pos, skillIndex);
}

void ClientBattleManager::OnServerReleaseSkill(IUnitObject* sender, int64_t skillId, int64_t uuid,
                                               const std::vector<Vector3>& positions, int64_t skillIndex) {
  PATCHABLE(this, sender, skillId, uuid, positions, skillIndex);
  if (SkillInfo* skill = ReleasedSkill(sender, skillId))
    EffectManager::Instance->PlaySkill(*sender, *skill, uuid, positions, skillIndex);
}

void ClientBattleManager::OnServerReleaseSkill(IUnitObject* sender, const std::vector<ObjID>& targets,
                                               int64_t skillId, int64_t uuid, int64_t skillIndex) {
  PATCHABLE(this, sender, targets, skillId, uuid, skillIndex);
  if (SkillInfo* skill = ReleasedSkill(sender, skillId))
    EffectManager::Instance->PlaySkill(*sender, *skill, uuid, targets, skillIndex);
}

}  // namespace game
