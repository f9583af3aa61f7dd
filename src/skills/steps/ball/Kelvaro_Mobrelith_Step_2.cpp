/*
 * Runs the plain ball skill until it strikes. OnInit reads the range and plays the run's own
 * effect beside the ball received from the opening. OnUpdate then ends the run, waits, or moves on
 * to the strike, depending on the sender, the animator and the enemies in range. HandOver is the
 * single way to the strike and takes both effects along.
 */
#include "skills/steps/ball/Kelvaro_Mobrelith_Step_2.h"

#include "actions/animator/ActionDefine.h"
#include "app/log/LogManager.h"
#include "skills/steps/ISkillStep.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_Mobrelith_Step_2::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  mRangeId = RangeParam();
  PlayAudio();
  mSenderModelName = ModelName();
  PlayEffect(mStepInfo->mSkillEffect);
}

void Kelvaro_Mobrelith_Step_2::OnStateChange() {
  PATCHABLE(this);
  // The base handles the change first; the strike is then forced and started without a report.
  ISkillStep::OnStateChange();
  ForceStrike();
  HandOver(false);
}

void Kelvaro_Mobrelith_Step_2::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  // No strike follows here, so both effects go back now instead of being passed on.
  if (HasLostModel(mSenderModelName) || Sender->IsDead()) {
    GiveBack(mEffect);
    GiveBack(mEffect1);
    return End();
  }
  // A strike state reached by the animator itself needs no ForceStrike, and is reported for the
  // own role only.
  if (IsInState(ActionDefine::skill3_3) || IsInState(ActionDefine::skill4_3)) return HandOver(IsOwn());
  const bool found = CheckTarget(Sender->Position(), mRangeId);
  // Only the own role strikes on its own finding; another unit's run goes on until its animator
  // strikes, its state changes or it falls idle.
  if (found && IsOwn()) {
    ForceStrike();
    HandOver(true);
  } else if (!found || !WaitsNearEnemies()) {
    EndIf(IsInState(ActionDefine::Idle));
  }
}

void Kelvaro_Mobrelith_Step_2::OnDestroy() {
  PATCHABLE(this);
  ResetOwnFields(*this);
  CommonStep::OnDestroy();
}

void Kelvaro_Mobrelith_Step_2::PlayEffect(int effectId) {
  PATCHABLE(this, effectId);
  const SkillEffectInfo* row = StepEffects::RowOrError(effectId);
  if (!row) return;
  const LoadComplete loaded = ForThisCast<&Kelvaro_Mobrelith_Step_2::LoadEffectComplete>();
  // A null result must not replace mEffect1, since the effect may still be loading and comes
  // through LoadEffectComplete.
  if (SceneObject* parked = StepEffects::TakeOrLoadOnBone(*Sender, *row, PathOf(*row), loaded))
    Keep(mEffect1, parked);
}

void Kelvaro_Mobrelith_Step_2::LoadEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Keep(mEffect1, StepEffects::MakeOnBone(o, obj));
}

const std::string& Kelvaro_Mobrelith_Step_2::PathOf(const SkillEffectInfo& row) const {
  const std::string& path = StepEffects::Path(row);
  LogManager::LogFight(path);
  return path;
}

void Kelvaro_Mobrelith_Step_2::ForceStrike() {
  // The strike stays in the branch the opening chose: skill4_2 leads to skill4_3, and skill3_2 to
  // skill3_3.
  Force(mSkill4Mobrelith ? ActionDefine::skill4_3 : ActionDefine::skill3_3);
}

bool Kelvaro_Mobrelith_Step_2::WaitsNearEnemies() const {
  return false;
}

Own<Kelvaro_Mobrelith_Step_3> Kelvaro_Mobrelith_Step_2::TakeStrike() {
  return Take<Kelvaro_Mobrelith_Step_3>();
}

void Kelvaro_Mobrelith_Step_2::HandOver(bool report) {
  // OnStateChange and OnUpdate both come here, so a strike already started must stop the second
  // call.
  if (mNextPlayed) return;
  if (report) {
    EndMovement();
    ReportNextStage();
  }
  Own<Kelvaro_Mobrelith_Step_3> strike = TakeStrike();
  // Both effects change hands before the strike starts and before End closes this step.
  PassOn(mEffect, *strike, strike->mEffect);
  PassOn(mEffect1, *strike, strike->mEffect1);
  StartNext(strike);
  End();
}

}  // namespace game
