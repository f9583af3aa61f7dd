/*
 * Marks several units with an effect each and centres the area on the first of them. AimAtUnits
 * has to store the ids before OnInit, which reads them for the centre and, through PlayEffect, for
 * the effects. OnUpdate ends the step once the sender is dead.
 */
#include "skills/steps/areas/Common_Skill_MutiTargetAOE1.h"

#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void Common_Skill_MutiTargetAOE1::AimAtUnits(const std::vector<ObjID>& targets) {
  mTargetIDs = targets;
}

void Common_Skill_MutiTargetAOE1::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  Common_Skill_AOE1::OnInit(sender, skillId, step);
  if (!HasBegun()) return;
  // With an empty list, or a first id that finds no unit, the area is centred on the sender
  // instead.
  IUnitObject* first =
      mTargetIDs.empty() ? nullptr : UnitObjectManager::Instance->FindUnitObject(mTargetIDs[0]);
  mPos = (first ? first : sender)->Position();
  PlayAction();
  PlayAudio();
  PlayEffect();
}

void Common_Skill_MutiTargetAOE1::OnUpdate() {
  PATCHABLE(this);
  Common_Skill_AOE1::OnUpdate();
  EndIf(Sender && Sender->IsDead());
}

void Common_Skill_MutiTargetAOE1::OnDestroy() {
  PATCHABLE(this);
  Common_Skill_AOE1::OnDestroy();
  if (mTargetIDs.IsThere()) mTargetIDs.clear();
}

void Common_Skill_MutiTargetAOE1::PlayEffect() {
  PATCHABLE(this);
  const int effectId = mStepInfo->mSkillEffect;
  if (!SkillData::GetSkillEffectInfo(effectId)) return;
  for (size_t i = 0; i < mTargetIDs.size(); ++i)
    PlayEffectOn(UnitObjectManager::Instance->FindUnitObject(mTargetIDs[i]), effectId);
}

}  // namespace game
