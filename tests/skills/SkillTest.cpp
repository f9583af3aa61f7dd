/*
 * Supplies the skill tests with a step of their own, a search for visible effects and an order for
 * buffs. ProbeStep registers itself as a step type under a copied skill row, asks for its effect
 * on init, counts updates until its time is up, and gives the effect back when destroyed.
 */
#include "skills/SkillTest.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"
#include "world/grid/DynamicWalkableManager.h"

namespace game {

void ProbeStep::AddSkill() {
  AddStepType<ProbeStep>("Probe");
  // The row is copied, so changing its id and step type leaves the original skill as it was.
  SkillInfo& skill = SkillData::mSkillInfoDic.FindOrAdd(kSkill) = *SkillData::GetSkillInfo(20010122);
  skill.mSkillId = kSkill;
  skill.mSkillStepType = "Probe";
}

void ProbeStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  ISkillStep::OnInit(sender, skillId, step);
  EffectManager::Instance->PlayEffect(sender, sender, mStepInfo->mSkillEffect, 0.0f,
                                      ForThisCast<&ProbeStep::Keep>(), 0, -1, false);
}

void ProbeStep::Keep(SceneObject* placed) {
  effect = placed;
}

void ProbeStep::OnUpdate() {
  ISkillStep::OnUpdate();
  // The base update may already have ended the step and put it in the pool, where counting on
  // would dirty the fields of its next use.
  if (IsPooled) return;
  ++updates;
  if (mTime >= mStepParamInfo->ExuteTime) End();
}

void ProbeStep::OnDestroy() {
  // The effect goes back before the reset, which would clear the only reference to it.
  GiveToPool(effect);
  ResetOwnFields(*this);
  ISkillStep::OnDestroy();
}

void SkillTest::SetUp() {
  DynamicWalkableManager::Instance().Clear();  // of the units of the test before
  UnitTest::SetUp();
  ProbeStep::AddSkill();
}

std::vector<ISkillEffect*> SkillTest::Shown(std::string_view pathEnd) {
  std::vector<ISkillEffect*> shown;
  // Inactive roots are passed over, so parked effects don't count. An empty ending matches every
  // name.
  for (const auto& root : Scenes::Roots())
    if (auto* effect = root->Get<ISkillEffect>();
        effect && root->IsActive() && root->Name().ends_with(pathEnd))
      shown.push_back(effect);
  return shown;
}

void SkillTest::AddBuff(int unit, int buff, int uid, const Json& more) {
  Json command{{"do", "buff"}, {"id", Id(unit)}, {"buff", buff}, {"uid", uid}, {"seconds", 600}};
  // Entries in more replace the defaults, such as the 600 seconds.
  command.update(more);
  Order(command);
}

}  // namespace game
