/*
 * Carries the ball skill from its run to its strike. OnUpdate looks for an enemy in range or for
 * an animator that already strikes, and OnStateChange can force the strike as well. These ways all
 * meet in HandOver, which builds the strike, passes both effects on and ends this step. A lost
 * model or a dead sender ends the run without a strike.
 */
#include "skills/steps/ball/BallRunStep.h"

#include "actions/animator/ActionDefine.h"
#include "app/log/LogManager.h"
#include "skills/steps/ISkillStep.h"
#include "skills/steps/ball/Kelvaro_Mobrelith.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/tables/ParsedText.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

ValueList ToLogLine(const std::string& path) {
  return {Value(path)};
}

}  // namespace

void BallRunStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  mRangeId = RangeParam();
  PlayAudio();
  mSenderModelName = ModelName();
  PlayEffect(mStepInfo->mSkillEffect);
}

void BallRunStep::OnStateChange() {
  PATCHABLE(this);
  ISkillStep::OnStateChange();
  // The animator is forced first, then the strike follows without a report of the next stage.
  ForceStrike();
  HandOver(false);
}

void BallRunStep::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  if (HasLostModel(mSenderModelName) || Sender->IsDead()) {
    GiveAllBack();
    return End();
  }
  // The animator is striking already, so nothing is forced; only the own role reports the stage.
  if (IsInState(ActionDefine::skill3_3) || IsInState(ActionDefine::skill4_3)) return HandOver(IsOwn());
  const bool found = CheckTarget(Sender->Position(), mRangeId);
  if (found && IsOwn()) {
    ForceStrike();
    HandOver(true);
  } else if (!found || !WaitsNearEnemies()) {
    // Idle ends the run when no enemy is in range, or when one is found for another unit whose run
    // does not wait. A waiting run stays as long as an enemy is found.
    EndIf(IsInState(ActionDefine::Idle));
  }
}

void BallRunStep::OnDestroy() {
  PATCHABLE(this);
  CommonStep::OnDestroy();
  ResetOwnFields(*this);
}

void BallRunStep::PlayEffect(int effectId) {
  PATCHABLE(this, effectId);
  const SkillEffectInfo* row = StepEffects::RowOrError(effectId);
  if (!row) return;
  const LoadComplete loaded = ForThisCast<&BallRunStep::LoadEffectComplete>();
  // Null leaves mEffect1 as it is; an effect that has to load is stored by LoadEffectComplete.
  if (SceneObject* parked = TakeOrLoadOnBone(*row, PathOf(*row), loaded)) mEffect1 = parked;
}

void BallRunStep::LoadEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  mEffect1 = StepEffects::MakeOnBone(o, obj);
}

const std::string& BallRunStep::PathOf(const SkillEffectInfo& row) const {
  // The path is returned by reference out of this list, so the list has to outlive the call.
  const ValueList& line = ParsedOnce<ToLogLine>(StepEffects::Path(row));
  LogManager::Instance->LogFight(line);
  return line[0].AsText();
}

void BallRunStep::GiveAllBack() {
  GiveToPool(mEffect);
  GiveToPool(mEffect1);
}

void BallRunStep::ForceStrike() {
  // mSkill4Mobrelith is set by the opening before the run begins, and picks the strike state of
  // the same branch.
  Force(mSkill4Mobrelith ? ActionDefine::skill4_3 : ActionDefine::skill3_3);
}

bool BallRunStep::WaitsNearEnemies() const {
  return false;
}

Own<BallStrikeStep> BallRunStep::TakeStrike() {
  return Take<Kelvaro_Mobrelith_Step_3>();
}

void BallRunStep::PassEffectsOn(BallStrikeStep& strike) {
  strike.mEffect = std::exchange(mEffect, nullptr);
  strike.mEffect1 = std::exchange(mEffect1, nullptr);
}

void BallRunStep::HandOver(bool report) {
  // Several events can lead here, and a second strike must not be started.
  if (mNextPlayed) return;
  if (report) {
    EndMovement();
    ReportNextStage();
  }
  Own<BallStrikeStep> strike = TakeStrike();
  InitNext(*strike);
  PassEffectsOn(*strike);
  RunNext(strike);
  End();
}

}  // namespace game
