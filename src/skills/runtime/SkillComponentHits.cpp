/*
 * Turns the moments that clips name into struck units, reports to the server and hit-stops. A blow
 * takes its place in the chain as the current SkillId, looks for targets with one of that skill's
 * ranges, and starts a hit-stop that waits for the end of the frame. SkillId and mTargets are
 * shared along this path and overwritten by the next blow, so the skill has to be set before the
 * search, and the search done before the hit-stop. A shot takes two events: one settles and
 * reports where it goes, the other builds the projectiles that fly there.
 */
#include "skills/runtime/SkillComponent.h"

#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/core/text/Text.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "skills/battle/BattleFormula.h"
#include "skills/battle/ClientBattleManager.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/effects/EffectManager.h"
#include "skills/runtime/CPVEHurtComponent.h"
#include "skills/steps/ISkillStep.h"
#include "skills/steps/projectiles/Common_Skill_Parabola.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillRangeInfo.h"
#include "skills/tables/SkillStepInfo.h"
#include "skills/tables/SkillStepType.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// The one skill whose shot also goes out to the left and to the right.
constexpr int64_t kTripleShot = 20110204;

}  // namespace

// The bounds are read after CheckAttackList has run. Place 1 is entry 0, so with five entries
// place 5 is the last, and 0 or 6 is refused. A refusal leaves SkillId as it was, so a caller must
// not go on as if it had changed.
bool SkillComponent::TakeChainSkill(int place) {
  CheckAttackList();
  if (place < 1 || place > std::ssize(mAttackList)) return false;
  SkillId = mAttackList[place - 1];
  return true;
}

void SkillComponent::OnSkillReleaseStartIndexEvent(const std::string& param) {
  PATCHABLE(this, param);
  const std::vector<std::string_view> parts = Split(param, ',');
  // "2,1" is place 2 with range 1. A text with a single part is dropped without a log, and parts
  // after the second are ignored.
  if (!Role() || parts.size() < 2) return;
  const int place = GameTools::IntParse(std::string(parts[0]));
  const int range = GameTools::IntParse(std::string(parts[1]));
  if (!TakeChainSkill(place)) return;

  // Without a good range it strikes nobody, and is reported all the same.
  if (!UnitObject->BuffComponent || UnitObject->BuffComponent->HasBuff(BuffType_11) == -1)
    CheckTargets(range);
  SkillInfo* skill = SkillData::GetSkillInfo(SkillId);
  if (!skill) return LogManager::LogError("skill null:", SkillId);
  // Ranges count from 1, but reactions and hurt indices from 0: "2,1" searches with range 1 and
  // goes on as hit 0.
  if (!mTargets.empty()) {
    if (GlobalData::CPVE) ShowClientHits(*skill, range - 1);
    Start(DelayActionPoint(SkillId, range - 1));
  }
  // This goes out even if nobody was struck, and names neither a target nor a place. In CPVE the
  // struck units are reported by ShowClientHits instead.
  if (!GlobalData::CPVE)
    ClientBattleManager::Instance().SendSpecialSkill2Server(SkillId, ObjID::zero, Vector3(0), SkillIndex);
}

// The reaction is looked up before anything is sent, so a hit without an entry is neither reported
// nor shown. With two reactions, hits 0 and 1 pass and hit 2 returns.
void SkillComponent::ShowClientHits(SkillInfo& skill, int hit) {
  const std::vector<int>& reactions = skill.GetCPVESkillBeHurtEffect();
  if (hit < 0 || hit >= std::ssize(reactions)) return;
  const int reaction = reactions[hit];
  ClientBattleManager::Instance().SendCPVEHit(SkillId, mTargets, SkillIndex);
  // The size and the entry are read anew on each turn, so the loop stays valid if a call changes
  // mTargets.
  for (size_t i = 0; i < mTargets.size(); ++i)
    if (mTargets[i] && mTargets[i]->CPVEHurtComponent)
      mTargets[i]->CPVEHurtComponent->SetSkillHit(UnitObject->Position(), SkillId, reaction, hit, SkillIndex);
}

// Works on the current SkillId, which must be set first. Clearing mTargets before the checks means
// that a missing skill or a bad range leaves nobody from an earlier blow to be struck again.
bool SkillComponent::CheckTargets(int rangeIndex) {
  PATCHABLE(this, rangeIndex);
  mTargets.clear();
  SkillInfo* skill = SkillData::GetSkillInfo(SkillId);
  if (!skill || !UnitObject) return false;
  const SkillInfo::Texts& ids = skill->GetRangeIds();
  const int count = int(ids.size());
  if (rangeIndex < 1 || rangeIndex > count)
    return LogManager::LogError("range id 范围不对:", SkillId, " rangeIndex:", rangeIndex, " length:", count),
           false;
  const int rangeId = GameTools::IntParse(ids[rangeIndex - 1]);
  const SkillRangeInfo* range = SkillData::GetSkillRangeInfo(rangeId);
  if (!range) return LogManager::LogError("skillRange is null:", rangeId), false;

  UnitObjectManager& units = *UnitObjectManager::Instance;
  IUnitObject* unit = UnitObject.Get();
  // Place and facing are those of the moment when the blow lands, not of the start of the clip.
  const Vector3 pos = unit->Position(), forward = unit->Transform()->Forward();
  const bool pve = GlobalData::CPVE;
  switch (range->mHitType) {
    case TARGETFILTER_SHAPETYPE_CIRCLE1:
      mTargets = units.GetEnemysInCircle(unit, pos, forward, range->Param2(), 0, false, pve);
      break;
    case TARGETFILTER_SHAPETYPE_FAN:
      mTargets = units.GetEnemysInSector(unit, pos, forward, range->Param2(), range->Param3(), pve);
      break;
    case TARGETFILTER_SHAPETYPE_RECTANGLE1:  // for a normal attack it is a ball
      mTargets = units.GetEnemysInBall(unit, pos, forward, range->Param2(), 0, pve);
      break;
    case TARGETFILTER_SHAPETYPE_RECTANGLE_DIST1:
      // Param3 goes in before Param2 here, the other way round from the fan.
      mTargets = units.GetEnemysInRect(*unit, forward, range->Param3(), range->Param2(), pve);
      break;
    // A shape that isn't listed finds nobody, and the result is then false.
    default:
      break;
  }
  return !mTargets.empty();
}

Routine SkillComponent::DelayActionPoint(int64_t skillId, int index) {
  PATCHABLE_ROUTINE(this, skillId, index);
  // The animation and the camera are asked after the wait, because either may have changed during
  // the rest of the frame.
  co_await EndOfFrame();
  // The skill that it is releasing by now counts, not the one that asked.
  if (Animation() && !CameraManager::Instance->IsCameraAnimation()) ActionPoint(SkillId, index);
}

void SkillComponent::ActionPoint(int64_t skillId, int hurtIndex) {
  PATCHABLE(this, skillId, hurtIndex);
  // Low quality is treated like a missing skill: no hit-stop, and no log.
  const SkillInfo* skill = QualityIs("Low") ? nullptr : SkillData::GetSkillInfo(skillId);
  if (!skill) return;
  SkillStepInfo* step = SkillData::GetSkillStepInfo(skill->StepId(1));
  if (!step) return LogManager::LogError("SkillStepInfo null:", SkillId, "  ", skill->StepId(1));
  // A negative mActionStop means no hit-stop at all, while 0 is still passed on as a speed.
  if (!step->StopsAtHit(hurtIndex) || step->mActionStop < 0 || !GlobalData::CPVE) return;
  // With a delay the quality is asked only after the wait, so in a middle quality the routine runs
  // out without effect. Without a delay the stop starts at once, on the targets of this blow.
  if (!IsNearlyZero(step->mActionDelay)) {
    Start(IDelayActionPoint(step->mActionDelay, step->mActionStop, step->mActionStopContinue));
  } else if (Animation() && QualityIs("High")) {
    HitStop(*UnitObject, mTargets, step->mActionStop, step->mActionStopContinue);
  }
}

// ISkillStep::PlayActionPoint puts its struck units into mTargets before it calls this, since the
// routine takes them from there.
void SkillComponent::DelayActionPoint(float delay, float stop, float continueTime) {
  PATCHABLE(this, delay, stop, continueTime);
  Start(IDelayActionPoint(delay, stop, continueTime));
}

// mTargets is read after the delay. A blow that lands in the meantime replaces the units that are
// slowed.
Routine SkillComponent::IDelayActionPoint(float delay, float stop, float continueTime) {
  PATCHABLE_ROUTINE(this, delay, stop, continueTime);
  co_await Seconds(delay);
  if (GlobalData::CPVE && Animation() && QualityIs("High"))
    HitStop(*UnitObject, mTargets, stop, continueTime);
}

// The attacker is slowed even if there are no targets. Null entries and units without an animator
// are passed over, and the effects are told once, after all the units.
void SkillComponent::HitStop(IUnitObject& attacker, const Units& targets, float speed, float seconds) {
  auto slowDown = [&](IUnitObject* unit) {
    if (unit && unit->AnimatorComponent) unit->AnimatorComponent->StartHitStop(speed, seconds);
  };
  slowDown(&attacker);
  for (size_t i = 0; i < targets.size(); ++i) slowDown(targets[i].Get());
  RaiseEvent(ClientEventDefine::StopEffectEvent);
}

void SkillComponent::OnSendAttack2Server(int index) {
  PATCHABLE(this, index);
  ClientBattleManager& battle = ClientBattleManager::Instance();
  // The order counts: the chain skill is taken before the battle type is asked, so SkillId moves
  // on outside PVP too, but no number is drawn and nothing is sent.
  if (!Role() || InCutscene() || !TakeChainSkill(index) || battle.BattleType != BattleTypeEnum::PVP) return;
  SkillIndex = battle.GetID();
  battle.ReleaseAttack2Server(UnitObject.Get(), SkillId, UnitObject->Position(), SkillIndex);
}

void SkillComponent::OnSendRemote2Server(int index) {
  PATCHABLE(this, index);
  RoleObject* role = Role();
  if (!role || InCutscene()) return;
  if (Animation()) Animation()->ResetIdleIndex();
  const bool isInChain = TakeChainSkill(index);
  // Index 0 is logged, and as TakeChainSkill has refused it, the next check returns.
  if (index == 0) LogManager::LogError("OnSendRemote2Server error:", index);
  ClientBattleManager& battle = ClientBattleManager::Instance();
  if (!isInChain || battle.BattleType != BattleTypeEnum::PVP) return;

  const float range = role->mParabolaDistance();
  const IUnitObject* target = role->mLockTarget().Get();
  // A target gives its own place, even out of range. Without one, the aim is straight ahead: from
  // the origin, facing +z with a range of 8, it is (0, 0, 8).
  RemotePosition = target ? target->Position() : role->Position() + role->Transform()->Forward() * range;
  // The limit itself is outside. With a range of 8, a target at 7.9 is named and one at 8 is sent
  // as zero, though its position still goes along.
  const bool inRange = target && glm::distance(role->Position(), RemotePosition) < range;
  battle.ReleaseRemoteAttack2Server(role, inRange ? target->Ident() : ObjID::zero, SkillId,
                                    Vector3(RemotePosition));
}

void SkillComponent::OnRemoteReleaseStartIndexEvent(int index) {
  PATCHABLE(this, index);
  RoleObject* role = Role();
  if (!role || !TakeChainSkill(index)) return;
  const SkillInfo* skill = SkillData::GetSkillInfo(SkillId);
  if (!skill) return LogManager::LogError("skill null:", SkillId);
  if (skill->mSkillStepType != SkillStepType::Skill_Parabola) return;

  enum { kStraight, kLeft, kRight };
  // The triple shot runs through all three sides; any other skill stops after kStraight.
  for (int side = kStraight; side <= (SkillId == kTripleShot ? kRight : kStraight); ++side) {
    Own<ISkillStep> step =
        ISkillStep::CreateSkillStep(SkillStepType::Skill_Parabola, std::to_string(SkillId), 1);
    // The cast also gives null if no step was made, and the sides that remain are then left out.
    auto* shot = dynamic_cast<Common_Skill_Parabola*>(step.Get());
    if (!shot) return;
    shot->mLeft = side == kLeft;
    shot->mRight = side == kRight;
    shot->mFollowTarget = role->mLockTarget();
    shot->mEndPos = RemotePosition;
    shot->mMaxDistance = role->mParabolaDistance();
    // The share of the full reach: 4 out of 8 gives 0.5, and a target beyond the reach gives more
    // than 1. A reach of 0 gives 0 instead of a division by zero.
    shot->mDiatancePer =
        shot->mMaxDistance > 0 ? glm::distance(role->Position(), RemotePosition) / shot->mMaxDistance : 0;
    shot->SkillIndex = SkillIndex;
    // All that the flight needs is set before OnInit, and EffectManager gets the step only once it
    // is ready.
    shot->OnInit(role, SkillId, 1);
    EffectManager::Instance->AddSkillStep(step);
  }
}

}  // namespace game
