/*
 * Plays the opening of the ball skill and starts the run once the sender's animator enters one of
 * two run states. OnInit starts two effects and keeps the ball; OnUpdate watches the animator and
 * builds the next step. Derived steps change the path, the effects kept and the kind of run
 * through the virtual methods, while the order of the hand-over stays here.
 */
#include "skills/steps/ball/BallOpeningStep.h"

#include "actions/animator/ActionDefine.h"
#include "app/defines/IGameHelp.h"
#include "engine/scene/SceneObject.h"
#include "skills/steps/ball/Kelvaro_Mobrelith.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void BallOpeningStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadShake();
  PlayAudio();
  PlayAction();
  mSenderModelName = ModelName();
  PlayEffect(mStepInfo->mSkillEffect, false);
  PlayEffect(mStepInfo->mSkillEffect1, true);
}

void BallOpeningStep::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  const bool otherBranch = IsInState(ActionDefine::skill4_2);
  const bool runs = otherBranch || IsInState(ActionDefine::skill3_2);
  // A break-off counts only while the animator is not yet in a run state; a lost model ends the
  // step in either case.
  if (HasLostModel(mSenderModelName) || (!runs && IsOpeningBrokenOff())) {
    GiveAllBack();
    return End();
  }
  if (!runs) return ShakeWhenDue();
  if (mNextPlayed) return;
  IGameHelp::SetEnemyPause(false);
  Own<BallRunStep> run = TakeRun();
  // The run needs the branch later, to force the strike state that belongs to it: skill4_3 after
  // skill4_2, otherwise skill3_3.
  run->mSkill4Mobrelith = otherBranch;
  InitNext(*run);
  PassEffectsOn(*run);
  RunNext(run);
  End();
}

void BallOpeningStep::OnDestroy() {
  PATCHABLE(this);
  CommonStep::OnDestroy();
  ResetOwnFields(*this);
}

void BallOpeningStep::PlayEffect(int effectId, bool isBall) {
  PATCHABLE(this, effectId, isBall);
  const SkillEffectInfo* row = StepEffects::RowOrError(effectId);
  if (!row) return;
  // An effect available at once is stored here; one that must load first comes through
  // LoadEffectComplete, with isBall carried along in the callback's value.
  Store(TakeOrLoadOnBone(*row, PathOf(*row), ForThisCast<&BallOpeningStep::LoadEffectComplete>(), isBall),
        isBall);
}

void BallOpeningStep::LoadEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Store(StepEffects::MakeOnBone(o, obj), StepEffects::IsBall(obj));
}

const std::string& BallOpeningStep::PathOf(const SkillEffectInfo& row) const {
  return StepEffects::Path(row);
}

void BallOpeningStep::Store(SceneObject* effect, bool isBall) {
  // The other effect is not kept, so GiveAllBack does not return it to the pool.
  if (effect && isBall) mEffect = effect;
}

void BallOpeningStep::GiveAllBack() {
  GiveToPool(mEffect);
}

Own<BallRunStep> BallOpeningStep::TakeRun() {
  return Take<Kelvaro_Mobrelith_Step_2>();
}

void BallOpeningStep::PassEffectsOn(BallRunStep& run) {
  // Emptying the field leaves the run as the holder, so a later GiveAllBack here cannot take the
  // ball away from it.
  run.mEffect = std::exchange(mEffect, nullptr);
}

}  // namespace game
