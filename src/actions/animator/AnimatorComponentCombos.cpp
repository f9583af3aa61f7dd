/*
 * Runs the chain of normal attacks. The calls without a step look at the state now playing and,
 * once it has played past the threshold of its skill, lead on to the next; the calls with a step
 * jump straight to that step. Strikes move on through an integer parameter on the animator, while
 * the archer's shots live on the upper layer and switch between upright and leaning forms. The
 * archer's fourth shot is released as a skill with a waiting time of its own.
 */
#include "actions/aim/ArrowAIMComponent.h"
#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "engine/core/math/Random.h"
#include "engine/scene/Time.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

// By step, from the first. An archer has three upright, and the same three leaning.
constexpr std::array kStrikeSteps{ActionDefine::hash_attack1, ActionDefine::hash_attack2,
                                  ActionDefine::hash_attack3, ActionDefine::hash_attack4,
                                  ActionDefine::hash_attack5};
constexpr std::array kLeaningSteps{ActionDefine::hash_leanattack1, ActionDefine::hash_leanattack2,
                                   ActionDefine::hash_leanattack3};
// Taken from the leaning list, the shorter of the two, so an index below it is valid in both.
constexpr int kShotSteps = kLeaningSteps.size();

// The index counts from 0: index 1 gives the second shot, leaning or upright. An index outside the
// list makes at() throw.
int32_t ShotState(int index, bool leaning) {
  return leaning ? kLeaningSteps.at(index) : kStrikeSteps.at(index);
}

// The parameter that leads from one form of the archer's chain to the next step's.
int32_t ShotParameter(bool fromLeaning, bool toLeaning) {
  // The parameter depends on both forms: leaning to leaning, leaning to upright, upright to
  // leaning and upright to upright each have their own.
  if (fromLeaning) return toLeaning ? ActionDefine::Action_Lean : ActionDefine::Action_Lean2Attack;
  return toLeaning ? ActionDefine::Action_Attack2Lean : ActionDefine::Action_Attack;
}

}  // namespace

float AnimatorComponent::ArrowNormalizedTime() const {
  PATCHABLE(this);
  return mArrowNormalizedTime;
}

void AnimatorComponent::SetArrowNormalizedTime(float value) {
  PATCHABLE(this, value);
  mArrowNormalizedTime = value;
}

// Whether a step of the chain has played long enough for the next to follow; never for one without a skill.
bool AnimatorComponent::IsPastThreshold(int index, float played) const {
  // UnitObject is used untested, so callers check it first. A true result also proves that the
  // unit has a SkillComponent, which ReleaseFourthShot relies on.
  if (!UnitObject->SkillComponent) return false;
  const SkillInfo* skill = SkillData::GetSkillInfo(UnitObject->SkillComponent->GetAttackSkillByIndex(index));
  // The comparison is strict: with a threshold of 0.6, a step at exactly 0.6 does not yet let the
  // next one follow.
  return skill && played > skill->mNormalizedTime;
}

void AnimatorComponent::PlayAttack() {
  PATCHABLE(this);
  StrikeOn();
}

void AnimatorComponent::AttackUpdate() {
  PATCHABLE(this);
  StrikeOn();
}

// Leads the chain from its present step to the next, or begins it.
void AnimatorComponent::StrikeOn() {
  if (!HasController() || !UnitObject) return;
  const AnimatorStateInfo state = mAnimatorStateInfo = mAnimator->CurrentState(kBodyLayer);
  // The index counts skills from 0 and next counts steps from 1. During the first strike goOn(0,
  // 2) checks the skill at index 0 and then sets the parameter to 2.
  auto goOn = [&](int index, int next) {
    if (IsPastThreshold(index, state.normalizedTime))
      mAnimator->SetInteger(ActionDefine::Action_Attack, next);
  };
  // Begins the chain at step 1 with no threshold to pass. The own role stops its automatic walk
  // first.
  if (!isAttack()) {
    if (IsOwnRole()) UnitObject->StopAutoMove(true, true);
    mAnimator->SetInteger(ActionDefine::Action_Attack, 1);
  } else if (state.Is(ActionDefine::hash_attack1) || state.Is(ActionDefine::hash_wind_target_attack1)) {
    goOn(0, 2);
  } else if (state.Is(ActionDefine::hash_attack2) || state.Is(ActionDefine::hash_wind_target_attack2)) {
    goOn(1, 3);
  } else if (state.Is(ActionDefine::hash_attack3)) {
    // Drawn at each call during the third strike, also before the threshold is passed. Strikes
    // four and five have no branch here, so either one ends the chain.
    mAttackCrossing4 = Random::Range(0, 10000) > 5000;  // one time in two
    goOn(2, mAttackCrossing4 ? 4 : 5);
  }
}

void AnimatorComponent::ArrowUpdate() {
  PATCHABLE(this);
  if (!HasController() || !UnitObject || isSkillWindTarget() || isSkillWind() || isBackSkill()) return;
  // Must precede the reading of the upper layer, since it can put the base controller back and so
  // change which states exist.
  OnSocialActionEnd();
  mAnimatorStateInfo1 = mAnimator->CurrentState(kUpperLayer);
  if (IsOwnRole() && isRun()) UnitObject->StopAutoMove(true, true);

  auto aim = [this] {
    if (UnitObject->ArrowAIMComponent) UnitObject->ArrowAIMComponent->PlayAIM();
  };
  if (!isAttack()) {
    aim();
    // The first shot is played directly, while later ones are reached through a parameter.
    return mAnimator->Play(ShotState(0, isRunAttackLean()), kUpperLayer);
  }
  // Finds the step now playing in either form. A state in isAttack's list that is none of these
  // three, such as the fourth attack, falls through and changes nothing.
  for (int index = 0; index < kShotSteps; ++index) {
    bool leaned = mAnimatorStateInfo1.shortNameHash == ShotState(index, true);
    if (!leaned && mAnimatorStateInfo1.shortNameHash != ShotState(index, false)) continue;
    // Uses the time stored by SetArrowNormalizedTime, not the time in the state just read.
    if (!IsPastThreshold(index, ArrowNormalizedTime())) return;
    if (index + 1 == kShotSteps) return ReleaseFourthShot();
    aim();
    // From the first shot (index 0) the value set is 2. If that shot leaned and the archer is now
    // upright, Action_Lean2Attack receives it.
    return mAnimator->SetInteger(ShotParameter(leaned, isRunAttackLean()), index + 2);
  }
}

// That one is a skill, not a state of the chain.
void AnimatorComponent::ReleaseFourthShot() {
  float now = float(Time::SinceStart());
  if (now - mLastArrowAttack4Time < mLastArrowAttack4TimeMax) return;
  SkillComponent& skills = *UnitObject->SkillComponent;
  // Skill indexes start at 0, so 3 is the fourth. A result of -1 leaves the waiting time
  // unstarted, as the clock is stored after that test.
  int64_t skill = skills.GetAttackSkillByIndex(kShotSteps);
  if (skill == -1) return;
  mLastArrowAttack4Time = now;
  skills.ReleaseSkill(skill, Vector3(0));
}

void AnimatorComponent::PlayAttackAction(int step) {
  PATCHABLE(this, step);
  AttackUpdate(step);
}

void AnimatorComponent::PlayArrowAction(int step) {
  PATCHABLE(this, step);
  ArrowUpdate(step);
}

void AnimatorComponent::AttackUpdate(int step) {
  PATCHABLE(this, step);
  OnSocialActionEnd();
  // Steps run from 1 to 5 here. Another step plays nothing, though a social action has been ended
  // by then.
  if (!mAnimator || step < 1 || step > int(kStrikeSteps.size())) return;
  // Anew, as the last blow may be the same step, and still play.
  mAnimator->Play(kStrikeSteps[step - 1], Animator::kAnyLayer, 0.f);
  mAnimator->Update(0);
}

void AnimatorComponent::ArrowUpdate(int step) {
  PATCHABLE(this, step);
  if (!mAnimator) return;
  OnSocialActionEnd();
  // Puts the body in idle before the shot; in other body states the body layer is left alone.
  if (isNormalIdle() || isRun()) mAnimator->Play(ActionDefine::Action_Idle, kBodyLayer);
  // Steps 1 to 3 have a shot state; for others the upper layer keeps what it plays.
  if (step >= 1 && step <= kShotSteps)
    mAnimator->Play(ShotState(step - 1, isRunAttackLean()), kUpperLayer, 0.f);
  mAnimator->Update(0);
}

}  // namespace game
