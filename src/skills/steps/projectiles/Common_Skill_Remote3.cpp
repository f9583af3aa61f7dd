/*
 * Runs a homing shot in two phases. OnInit plays the first effect; past mNextStepTime it is
 * replaced by the missile proper, which is launched at the followed unit. Fly steers it and calls
 * Burst on arrival, while OnUpdate calls Burst without a unit when the time is up. Both ways lead
 * to the same shake, report and impact effect.
 */
#include "skills/steps/projectiles/Common_Skill_Remote3.h"

#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void Common_Skill_Remote3::AimAt(IUnitObject* target, const Vector3& /*pos*/) {
  mFollowTarget = target;
}

void Common_Skill_Remote3::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  const SkillStepParamInfo* row = BeginShot(sender, skillId, step);
  if (!row) return;
  mTrans = FindEmitPoint(*row);
  mRange = GameTools::IntParse(row->RangeParam);
  mNextStepTime = row->NextStepTime;
  if (IsOwn()) mShakeId = row->Shake().id;
  PlayAction();
  PlayAudio();
  PlayEffect();
}

void Common_Skill_Remote3::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  // The exchange makes the swap happen once: with mNextStepTime at 0.5, the first update past 0.5
  // does it and later ones skip it.
  if (mTime > mNextStepTime && !std::exchange(mNextPlayed, true)) {
    GiveToPool(mEffect);
    PlayEffect1();
  }
  if (mTime >= mCompleteTime) return Burst(nullptr);
  Fly();
}

void Common_Skill_Remote3::OnDestroy() {
  PATCHABLE(this);
  GiveToPool(mEffect);
  GiveToPool(mEffect1);
  ResetOwnFields(*this);
  ProjectileStep::OnDestroy();
}

void Common_Skill_Remote3::PlayEffect1() {
  PATCHABLE(this);
  PlayFromBone(mStepInfo->mSkillEffect1, true, ForThisCast<&Common_Skill_Remote3::LoadEffectComplete1>());
}

void Common_Skill_Remote3::PlayEffect2(const Vector3& pos) {
  PATCHABLE(this, pos);
  PlayAt(pos, mStepInfo->mSkillEffect2);
}

void Common_Skill_Remote3::PlayShake() {
  PATCHABLE(this);
  if (!std::exchange(mShakePlayed, true)) Shake(mShakeId);
}

void Common_Skill_Remote3::LoadEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  // The first effect may finish loading after the swap. It then goes back to the pool instead of
  // overwriting the missile in mEffect.
  Ref<SceneObject> tooLate;
  (mNextPlayed ? tooLate : mEffect) = go;
  GiveToPool(tooLate);
}

void Common_Skill_Remote3::LoadEffectComplete1(SceneObject* go) {
  PATCHABLE(this, go);
  mEffect = go;
  LaunchFrom(mTrans.Get(), mFollowTarget.Get());
}

void Common_Skill_Remote3::Fly() {
  PATCHABLE(this);
  const Ref missile = Missile();
  if (missile && mFollowTarget && mFollowTarget->Transform()) {
    // With mRange at 2, a missile 2 or less from the unit's position bursts instead of moving on.
    if (glm::distance(missile->Position(), mFollowTarget->Position()) <= float(mRange))
      return Burst(mFollowTarget.Get());
    missile->LookAt(mFollowTarget->Position());
  }
  ProjectileStep::Fly();
}

void Common_Skill_Remote3::Burst(IUnitObject* reached) {
  PlayShake();
  // Without a missile there is no place for the impact, so nothing is reported and the step just
  // ends.
  if (const Ref missile = Missile()) {
    if (IsOwn()) {
      ReportHit();
      PlayActionPoint(-1);
      if (IsPooled) return;  // a script has ended it
      // A shot that ran out of time has reached nobody: it is reported but strikes no unit.
      if (reached) StrikeUnit(*reached);
    }
    PlayEffect2(missile->Position());
  }
  End();
}

}  // namespace game
