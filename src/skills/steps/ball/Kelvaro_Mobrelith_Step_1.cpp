/*
 * Opens the plain ball skill and leads into its run. OnInit reads the shake, starts sound and
 * action, and plays two effects, of which the ball is kept. OnUpdate shakes until the animator
 * reaches a run state, then passes the ball and the chosen branch to a new run and ends. A lost
 * model or a broken opening gives the ball back instead.
 */
#include "skills/steps/ball/Kelvaro_Mobrelith_Step_1.h"

#include "actions/animator/ActionDefine.h"
#include "app/defines/IGameHelp.h"
#include "engine/scene/SceneObject.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_Mobrelith_Step_1::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadShake();
  PlayAudio();
  PlayAction();
  // The name at the start is what OnUpdate compares against to notice a lost model.
  mSenderModelName = ModelName();
  PlayEffect(mStepInfo->mSkillEffect, false);
  PlayEffect(mStepInfo->mSkillEffect1, true);
}

void Kelvaro_Mobrelith_Step_1::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  // This comes before the look at the run states, so a broken opening starts no run.
  if (HasLostModel(mSenderModelName) || IsOpeningBrokenOff()) {
    GiveAllBack();
    return End();
  }
  const bool otherBranch = IsInState(ActionDefine::skill4_2);
  // Either state starts the run; skill4_2 also sets the branch that the run's strike will follow.
  if (!otherBranch && !IsInState(ActionDefine::skill3_2)) return ShakeWhenDue();
  if (mNextPlayed) return;
  IGameHelp::SetEnemyPause(false);
  Own<Kelvaro_Mobrelith_Step_2> run = TakeRun();
  run->mSkill4Mobrelith = otherBranch;
  // The branch and the ball are in place before StartNext sets the run going.
  PassOn(mEffect, *run, run->mEffect);
  StartNext(run);
  End();
}

void Kelvaro_Mobrelith_Step_1::OnDestroy() {
  PATCHABLE(this);
  ResetOwnFields(*this);
  CommonStep::OnDestroy();
}

void Kelvaro_Mobrelith_Step_1::PlayEffect(int effectId, bool isBall) {
  PATCHABLE(this, effectId, isBall);
  const SkillEffectInfo* row = StepEffects::RowOrError(effectId);
  if (!row) return;
  // The result may be null while the effect still loads; Store ignores that, and
  // LoadEffectComplete stores the effect later.
  Store(StepEffects::TakeOrLoadOnBone(*Sender, *row, PathOf(*row),
                                      ForThisCast<&Kelvaro_Mobrelith_Step_1::LoadEffectComplete>(), isBall),
        isBall);
}

void Kelvaro_Mobrelith_Step_1::LoadEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Store(StepEffects::MakeOnBone(o, obj), StepEffects::IsBall(obj));
}

const std::string& Kelvaro_Mobrelith_Step_1::PathOf(const SkillEffectInfo& row) const {
  return StepEffects::Path(row);
}

void Kelvaro_Mobrelith_Step_1::Store(SceneObject* effect, bool isBall) {
  // Only the ball is held for the run; the first effect is played without being kept.
  if (effect && isBall) Keep(mEffect, effect);
}

void Kelvaro_Mobrelith_Step_1::GiveAllBack() {
  GiveBack(mEffect);
}

Own<Kelvaro_Mobrelith_Step_2> Kelvaro_Mobrelith_Step_1::TakeRun() {
  return Take<Kelvaro_Mobrelith_Step_2>();
}

}  // namespace game
