/*
 * Plays a unit's reaction to a hit that the client works out itself. SetSkillHit checks the unit,
 * notes the hit in its SkillComponent and lets React choose between a launch, a slide and a mere
 * hurt. The resulting place goes out through SendCPVEEffect, either from SetSkillHit or, for a
 * slide, from SetBeHurt. The hurt effect and sound follow at the end of the frame, in a routine
 * that Clear can overtake.
 */
#include "skills/runtime/CPVEHurtComponent.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/defines/ClientConstDefine.h"
#include "app/log/LogManager.h"
#include "app/start/Launch.h"
#include "engine/core/math/Random.h"
#include "engine/physics/Physics.h"
#include "engine/render/Layers.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Transform.h"
#include "engine/tween/Ease.h"
#include "engine/tween/Tweens.h"
#include "net/values/ObjID.h"
#include "skills/battle/ClientBattleManager.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/SkillActionInfo.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kHeightInAir = 1.8f;
// Chances count in ten-thousandths: a Param1 of 3000 launches about three units in ten.
constexpr int kCertain = 10000;  // of chances
constexpr float kGapToObstacle = 0.5f;
constexpr float kHighestRise = 1;  // on the way of a slide
// A reaction's FuncId. The last two spare a unit that is down.
constexpr int kKnockBack = 313, kKnockDown = 314, kKnockUp = 316;

int DrawChance() {
  return Random::Range(0, kCertain + 1);
}

}  // namespace

void CPVEHurtComponent::SetSkillHit(const Vector3& pos, int64_t skillId, int skillEffect, int sendIndex,
                                    int64_t skillIndex) {
  PATCHABLE(this, pos, skillId, skillEffect, sendIndex, skillIndex);
  IUnitObject* unit = UnitObject.Get();
  if (!unit || !unit->Transform() || !unit->AnimatorComponent || !unit->SkillComponent ||
      unit->mCurrentMotionMode == ClientConstDefine::MMODE_MOTION_DEAD)
    return;
  unit->SkillComponent->BeSkillIndex = sendIndex;
  unit->SkillComponent->BeSkillPos = pos;
  if (UnitObjectManager::Role() && unit->CPVEHurtMove()) unit->Turn2Target(UnitObjectManager::Role());
  if (!SkillData::GetSkillInfo(skillId)) return LogManager::LogError("skill null:", skillId);
  if (skillEffect != 0) {
    const SkillActionInfo* reaction = SkillData::GetSkillActionInfo(skillEffect);
    if (!reaction) return LogManager::LogError("SkillActionInfo null:", skillEffect);
    // False means that SetBeHurt has already sent the end of the slide, or that the unit was
    // spared or can't be moved.
    if (!React(pos, skillId, *reaction, sendIndex)) return;
  }
  ClientBattleManager::Instance().SendCPVEEffect(skillId, unit, unit->Position(), skillEffect);
}

// The checks run from the strongest state to the weakest: a unit held in the air or already flying
// is launched again whatever the reaction says, then chance may launch it, and only then does
// FuncId count.
bool CPVEHurtComponent::React(const Vector3& pos, int64_t skillId, const SkillActionInfo& reaction,
                              int sendIndex) {
  const AnimatorComponent& animation = *UnitObject->AnimatorComponent;
  // The comma discards Launch's answer, so the place is reported here even for a unit that can't
  // be moved.
  if (animation.HoldGetFlyStatus()) return Launch(skillId, ActionDefine::GetFly), true;
  if (animation.isGetFly() || animation.isGetFlyKeep() || animation.isGetFlyHit() || animation.isGetFlyDown())
    return Launch(skillId, DrawChance() < kCertain / 2 ? ActionDefine::GetFlyHit : ActionDefine::GetFlyHit2);
  if (DrawChance() <= reaction.Param1) return Launch(skillId, ActionDefine::GetFly);

  // Knock-back isn't among these and slides a unit in any of the poses below. A spared unit
  // returns before ShowHurt and so shows nothing at all.
  const bool spares = reaction.FuncId == kKnockDown || reaction.FuncId == kKnockUp;
  if (spares && (animation.isGetHitGroundUp() || animation.isGetHitGround() || animation.isGetAir() ||
                 animation.isGetDownUp()))
    return false;
  ShowHurt(skillId, 0);
  // Other reactions leave the unit where it stands, so SetSkillHit reports its present position.
  if (!spares && reaction.FuncId != kKnockBack) return true;
  if (UnitObject->CPVEHurtMove())
    SetBeHurt(skillId, pos, reaction.MoveTime, reaction.MoveDistance, reaction.mActionName, sendIndex,
              reaction.mId);
  return false;
}

bool CPVEHurtComponent::Launch(int64_t skillId, const std::string& action) {
  // Comes before the test, so a unit that can't be moved still shows the hurt, at the raised
  // height.
  ShowHurt(skillId, kHeightInAir);
  if (!UnitObject->CPVEHurtMove()) return false;
  UnitObject->Stop();
  UnitObject->AnimatorComponent->Force(action);
  return true;
}

void CPVEHurtComponent::ShowHurt(int64_t skillId, float height) {
  UnitObject->SkillComponent->BeSkillId = skillId;
  Start(DelayPlayBeHurtEffect(height, UnitObjectManager::Role()));
}

Routine CPVEHurtComponent::DelayPlayBeHurtEffect(float offsetY, Ref<IUnitObject> sender) {
  PATCHABLE_ROUTINE(this, offsetY, sender);
  co_await EndOfFrame();
  // Clear may have dropped the unit during the wait, so what SetSkillHit checked has to be checked
  // again.
  if (!UnitObject || !UnitObject->AnimatorComponent) co_return;
  UnitObject->AnimatorComponent->PlayHurtEffectStartIndexEvent(offsetY, sender.Get(),
                                                               ClientConstDefine::HitType::NormalHit);
  UnitObject->AnimatorComponent->PlayHurtSoundStartIndexEvent();
}

void CPVEHurtComponent::SetBeHurt(int64_t skillId, const Vector3& startPos, float time, float distance,
                                  const std::string& actionName, int sendIndex, int64_t effectId) {
  PATCHABLE(this, skillId, startPos, time, distance, actionName, sendIndex, effectId);
  IUnitObject* unit = UnitObject.Get();
  if (!unit || !unit->Transform() || !unit->AnimatorComponent) return;
  unit->Stop();
  unit->AnimatorComponent->Force(actionName);

  // Height is left out, so a hit from above or below doesn't tilt the slide. From a hit at (0, 0,
  // 0) and a unit at (3, 1, 4), away is (0.6, 0, 0.8), and a distance of 5 aims at (6, 1, 8)
  // before OnGround settles the height.
  const Vector3 way = unit->Position() - startPos, away = Normalized(Vector3(way.x, 0, way.z));
  Vector3 end = OnGround(unit->Position() + away * distance, kHighestRise);
  const Vector3 clear = kUp * kHighestRise;  // of the slope on which they stand
  if (auto obstacle = Physics::CastLine(startPos + clear, end + clear,
                                        Layers::Mask({"Default", "Build", "Ground", "AirWall"})))
    end = OnGround(obstacle->point - away * kGapToObstacle);
  // The end is known before the slide starts, so it is sent now and OnMoveComplete has nothing to
  // report.
  ClientBattleManager::Instance().SendCPVEEffect(skillId, unit, end, effectId);
  // A second hit may come amid a slide, and two tweens would pull the same transform to different
  // places.
  if (tweener) tweener->Kill();
  tweener = &Tweens::Move(*unit->Transform(), end, time)
                 .SetEase(Ease::InOutBack)
                 .OnComplete({this, &CPVEHurtComponent::OnMoveComplete});
}

bool CPVEHurtComponent::CPVEHurtState() const {
  PATCHABLE(this);
  return UnitObject && UnitObject->AnimatorComponent && UnitObject->AnimatorComponent->isCPVEHurt();
}

// Ends the slide only; the unit stays bound, unlike after Clear.
void CPVEHurtComponent::Stop() {
  PATCHABLE(this);
  if (tweener) tweener->Kill();
}

void CPVEHurtComponent::OnMoveComplete() {
  PATCHABLE(this);
}

void CPVEHurtComponent::Clear() {
  PATCHABLE(this);
  // This also makes a DelayPlayBeHurtEffect that is still waiting end without playing.
  UnitObject = nullptr;
  if (tweener) tweener->Kill();
  tweener = nullptr;
}

}  // namespace game
