/*
 * Flies a missile from the sender until it touches an enemy, goes too far or runs out of time.
 * OnInit reads the flight from the step's row and asks for the effect; nothing flies until
 * LoadEffectComplete has placed and aimed it. Updates then look for a touched enemy before they
 * move the missile. A touch goes through Hit, which reports and strikes for the own role and ends
 * the step for everyone.
 */
#include "skills/steps/projectiles/Common_Skill_Parabola.h"

#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "skills/effects/IParabola.h"
#include "skills/tables/SkillStepParamInfo.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"
#include "units/tables/NpcItem.h"

namespace game {

namespace {

constexpr float kShoulderHeight = 1.4f, kSideYaw = 10;
// The search radius is measured from the missile, the longest reach from the sender.
constexpr float kSearchRadius = 10, kLongestReach = 20, kArrivalDistance = 1;
constexpr float kPointBlank = 1.5f, kPointBlankSector = 2, kHalfCircle = 180;

Vector3 HitPointOf(const IUnitObject& unit) {
  return unit.HitPoint ? unit.HitPoint->Position() : unit.Position();
}

bool IsInFront(const IUnitObject& sender, const IUnitObject& unit, float radius) {
  return GameTools::InSector(sender.Position(), sender.Transform()->Forward(), radius, kHalfCircle,
                             unit.Position());
}

// The sector's radius of 2 is wider than the distance of 1.5, so here it only decides whether the
// unit is in front.
bool IsPointBlank(const IUnitObject& sender, const IUnitObject& unit) {
  return glm::distance(sender.Position(), unit.Position()) < kPointBlank &&
         IsInFront(sender, unit, kPointBlankSector);
}

}  // namespace

void Common_Skill_Parabola::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  const SkillStepParamInfo* row = BeginShot(sender, skillId, step);
  if (!row) return;
  // Height and tilt shrink with the throw: at a share of 0.5, a row height of 4 becomes 2.
  mFlyHeight = mDiatancePer * row->mFlyHeight;
  mRotateX = mDiatancePer * row->mRotateX;
  // Touches compares distances from the middle, so the box is halved: a width of 4 and a length of
  // 8 become 2 and 4.
  mHurtRangeW = row->HurtBox().y / 2;
  mHurtRangeH = row->HurtBox().z / 2;
  mIsFollow = row->mIsFollow;
  mEmitTrans = sender->EmitTransform;
  // The greatest distance is measured from the sender's place at the start, not from the emit
  // point.
  mStartPos = sender->Position();
  PlayAudio();
  PlayEffect();
}

void Common_Skill_Parabola::OnUpdate() {
  PATCHABLE(this);
  if (!Advance() || EndIf(mTime >= mCompleteTime) || !Missile()) return;
  if (EndIf(glm::distance(Missile()->Position(), mStartPos) >= mMaxDistance)) return;
  CheckRoleHurt();
  Fly();
}

void Common_Skill_Parabola::OnDestroy() {
  PATCHABLE(this);
  GiveToPool(mEffect);
  // What the clip event sets stays until the next one.
  mDiatancePer = mFlyHeight = mRotateX = mHurtRangeW = mHurtRangeH = mCompleteTime = mFlySpeed = 0;
  mIsFollow = mLeft = mRight = false;
  mEmitTrans = mHurtTrans = nullptr;
  mStartPos = Vector3(0);
  ProjectileStep::OnDestroy();
}

void Common_Skill_Parabola::PlayEffect() {
  PATCHABLE(this);
  const int effectId = mStepInfo->mSkillEffect;
  if (!PlayFromBone(effectId, true, ForThisCast<&Common_Skill_Parabola::LoadEffectComplete>()))
    LogManager::LogError("Common_Skill_Parabola effect null:", effectId);
}

void Common_Skill_Parabola::LoadEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mEffect = go;
  // The effect may arrive after the step has ended. It is stored first, so that it can be handed
  // straight back to the pool.
  if (IsPooled) return GiveToPool(mEffect);
  if (!go) return;
  Transform& missile = go->GetTransform();
  mHurtTrans = missile.FindChild("HurtTrans");
  if (EndIf(!Sender || !Sender->Transform() || !Sender->EmitTransform)) return;
  if (mFollowTarget) {
    missile.SetPosition(Sender->EmitTransform->Position());
    // A target this close is hit at once, without any flight.
    if (IsPointBlank(*Sender, *mFollowTarget)) return Hit(*mFollowTarget);
  } else {
    missile.SetPosition(mEmitTrans ? mEmitTrans->Position() : Ahead(1) + kUp * kShoulderHeight);
  }
  Aim(missile);
  if (!mIsFollow) BeginArc(*go);
  CheckRoleHurt();
}

void Common_Skill_Parabola::Fly() {
  PATCHABLE(this);
  const Ref missile = Missile();
  if (missile && mFollowTarget && mFollowTarget->Transform()) {
    const Vector3 aim = HitPointOf(*mFollowTarget);
    if (!mFollowTarget->HitPoint) {
      LogManager::LogError("Hitpoint没配,怪物id:", mFollowTarget->ConfigId());
    } else if (EndIf(Sender->AsPlayer() && glm::distance(aim, missile->Position()) <= kArrivalDistance)) {
      return;
    }
    missile->LookAt(aim);
  }
  ProjectileStep::Fly();
}

IUnitObject* Common_Skill_Parabola::CheckHurt() {
  PATCHABLE(this);
  const Ref missile = Missile();
  if (!Sender || !missile) return nullptr;
  // This only gathers candidates round the missile. Touches makes the exact test, and the first
  // unit to pass it wins.
  const UnitObjectManager::Units& near = UnitObjectManager::Instance->GetEnemysInCircleContrainsEventNpc(
      Sender.Get(), missile->Position(), missile->Forward(), kSearchRadius, 0, false);
  for (size_t i = 0; i < near.size(); ++i)  // a script may ask for others meanwhile
    if (IUnitObject* unit = near[i].Get(); unit && unit->Transform() && Touches(*missile, *unit)) return unit;
  return nullptr;
}

void Common_Skill_Parabola::CheckRoleHurt() {
  PATCHABLE(this);
  if (IUnitObject* unit = CheckHurt()) Hit(*unit);
}

void Common_Skill_Parabola::Send2Server(IUnitObject& unit) {
  PATCHABLE(this, unit);
  // Other clients' copies of the shot stop here; Hit still ends them.
  if (!IsOwn()) return;
  ReportHit(unit.Ident(), unit.Position());
  StrikeUnit(unit);
  PlayActionPoint(-1);
}

void Common_Skill_Parabola::ParabolaEndCallBack() {
  PATCHABLE(this);
  End();
}

void Common_Skill_Parabola::Hit(IUnitObject& unit) {
  Send2Server(unit);
  End();
}

void Common_Skill_Parabola::Aim(Transform& missile) {
  if (mFollowTarget && mFollowTarget->Transform()) {
    missile.LookAt(HitPointOf(*mFollowTarget));
  } else {
    missile.SetRotation(Sender->Rotation());
  }
  if (!mLeft && !mRight) return;
  // A side shot has first been turned to the target. Dropping the target now keeps Fly from
  // steering it back, and the yaw of 10 to the left or -10 to the right then spreads the volley.
  mFollowTarget = nullptr;
  missile.SetRotation(missile.Rotation() * FromEuler(kUp * (mLeft ? kSideYaw : -kSideYaw)));
}

void Common_Skill_Parabola::BeginArc(SceneObject& missile) {
  missile.GetTransform().LookAt(mEndPos);
  // A missile from the pool may already carry an IParabola, so it is reused and its values are all
  // set again.
  IParabola& arc = missile.GetOrAdd<IParabola>();
  arc.ParabolaEndEvent = ForThisCast<&Common_Skill_Parabola::ParabolaEndCallBack>();
  arc.RotateXAxis = mRotateX;
  arc.ForwardSpeed = mFlySpeed;  // the tables are tuned to the arc taking this for a second's way
  arc.HeightYAxis = mFlyHeight;
  arc.Fly(missile.GetTransform().Position(), mEndPos);
}

bool Common_Skill_Parabola::Touches(const Transform& missile, IUnitObject& unit) const {
  const Vector3 offset = (mHurtTrans ? *mHurtTrans : missile).Position() - HitPointOf(unit);
  const NpcItem* row = unit.AsNpc() ? NpcData::GetNpcItem(unit.ConfigId()) : nullptr;
  // An NPC with a row is touched within its HitRadius, whatever side of the sender it is on. If
  // that fails, the box below still gets its chance.
  if (row && glm::length(offset) < row->HitRadius) return true;
  if (!IsInFront(*Sender, unit, kLongestReach)) return false;
  // The offset is turned into the missile's own axes, and abs lets one half-size serve both sides.
  // With half-sizes 2 and 4, an offset of (1.5, 0, -3) touches, while (1.5, 0, 4) does not, as the
  // limits are excluded.
  const Vector3 local = glm::abs(missile.PointToLocal(missile.Position() + offset));
  return local.x < mHurtRangeW && local.y < mHurtRangeW && local.z < mHurtRangeH;
}

}  // namespace game
