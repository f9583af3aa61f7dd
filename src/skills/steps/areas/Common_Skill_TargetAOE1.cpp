/*
 * Centres an area on the unit the sender last targeted, while a second effect marks the point
 * aimed at. AimAt has to store that point before OnInit, which puts it on the ground and starts
 * both effects. The load callbacks keep the effects until OnDestroy gives them to the pool.
 */
#include "skills/steps/areas/Common_Skill_TargetAOE1.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "session/mirror/GameSceneObj.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

void Common_Skill_TargetAOE1::AimAt(IUnitObject* /*target*/, const Vector3& pos) {
  mTargetPos = pos;
}

void Common_Skill_TargetAOE1::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  Common_Skill_AOE1::OnInit(sender, skillId, step);
  if (!HasBegun()) return;
  const IUnitObject* target =
      UnitObjectManager::Instance->FindUnitObject(MirrorOf(*sender).QueryPropObject("LastObject"));
  mPos = (target ? target : sender)->Position();
  // Must come before PlayEffect1, which places its effect at this height.
  mTargetPos.y = NavMeshDataManager::Instance->GetGroundHeight(mTargetPos);
  PlayAction();
  PlayAudio();
  PlayEffect();
  PlayEffect1();
}

void Common_Skill_TargetAOE1::OnDestroy() {
  PATCHABLE(this);
  GiveToPool(mEffect);
  GiveToPool(mEffect1);
  Common_Skill_AOE1::OnDestroy();
}

void Common_Skill_TargetAOE1::PlayEffect() {
  PATCHABLE(this);
  PlayOnSender(mStepInfo->mSkillEffect, ForThisCast<&Common_Skill_TargetAOE1::LoadEffectComplete>());
}

void Common_Skill_TargetAOE1::PlayEffect1() {
  PATCHABLE(this);
  PlayAt(mTargetPos, mStepInfo->mSkillEffect1, ForThisCast<&Common_Skill_TargetAOE1::LoadEffect1Complete>());
}

void Common_Skill_TargetAOE1::LoadEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mEffect = go;
}

void Common_Skill_TargetAOE1::LoadEffect1Complete(SceneObject* go) {
  PATCHABLE(this, go);
  mEffect1 = go;
  if (!go || !Sender) return;
  Transform& effect = go->GetTransform();
  // Looking at the sender's x and z but at the effect's own height keeps it upright: from (0, 2,
  // 0) with the sender at (3, 5, 4), it looks at (3, 2, 4).
  effect.LookAt({Sender->Position().x, effect.Position().y, Sender->Position().z});
}

}  // namespace game
