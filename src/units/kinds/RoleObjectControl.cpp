/*
 * Drives the player's role from frame to frame and turns movement into animation. An update reads
 * the axes first, turns the role and notes whether a direction is held; the search for a target
 * comes later in the same update, because it depends on that note. MoveState is a separate entry:
 * it leaves out states in which the role can't walk, then hands over to PlayStop or PlayWalk,
 * which choose the animation.
 */
#include "actions/animator/AnimatorComponent.h"
#include "engine/core/math/Nearly.h"
#include "engine/scene/Time.h"
#include "input/role_control/RoleControlManager.h"
#include "session/commands/GameCommand.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"

namespace game {

namespace {

constexpr float kSocialWaitSeconds = 0.3f;

bool IsAtRest(const Vector2& axes) {
  return IsNearlyZero(axes.x) && IsNearlyZero(axes.y);
}

// In a state outside this list MoveState leaves the animation alone, unless the role is a carrier.
// Running is in the list, so a repeated call still reaches PlayWalk.
bool CanSetOut(const AnimatorComponent& plays) {
  return plays.isIdle() || plays.isFightIdle() || plays.isRun() || plays.isCS() || plays.isBackSkill() ||
         plays.isCarryIdle() || plays.isJumpEnd() || plays.isLiftIdle() || plays.isEmbraceIdle() ||
         plays.isHandstand() || plays.isHandstandWalk();
}

// A walk starts only when its clip isn't already playing, so the call may be repeated. A direction
// other than -1, 0 or 1 changes nothing.
void PlayQuickTimeWalk(AnimatorComponent& animator, int direction) {
  if (direction == 0 && !animator.isAnimName("QTEWalk")) animator.PlayQteWalk(false);
  if (direction == -1 && !animator.isAnimName("QTELeftWalk")) animator.PlayQteLeftWalk(false);
  if (direction == 1 && !animator.isAnimName("QTERightWalk")) animator.PlayQteRightWalk(false);
}

}  // namespace

void RoleObject::OnUpdate() {
  PATCHABLE(this);
  IUnitObject::OnUpdate();
  ShadowDisc::BringBack(*this);
  UpdateJoy();
  UpdateTile();
  // If one frame passes per update, the index climbs from 0 to 6 before it exceeds 5, so the
  // seventh update is the first to search.
  if (mUpdateLockIndex > mUpdateLockMax) {
    UpdateLockEnemyRemote();
  } else {
    mUpdateLockIndex += Time::UsualFramesPassed();
  }

  // AddHurtList sets this clock back to 0, so the time counts from the latest hurt, not from the
  // first.
  mLastHurtTime += float(Time::Delta());
  if (mLastHurtTime > mMaxHurtTime && mHurtList.IsThere()) {
    mHurtList.clear();
    mLastHurtTime = 0;
  }
  UpdateSkillRange();
  if (AnimatorComponent && AnimatorComponent->isSkillWindTarget() && lockTarget)
    Turn2Target(lockTarget.Get());
  UpdateSoicalTime();
}

void RoleObject::UpdateJoy() {
  PATCHABLE(this);
  mOffset = RoleControlManager::Instance->Heard();
  // The keys go before the stick: axes of (0, 0, 0.6, 0.8) give (0.6, 0.8), but (1, 0, 0.6, 0.8)
  // give (1, 0).
  const Vector2 keys(mOffset), stick(mOffset.z, mOffset.w), direction = IsAtRest(keys) ? stick : keys;
  // This is called at rest too, since the release is what brings back a target locked by hand.
  SetmIsPress(!IsAtRest(direction));
  if (!IsAtRest(direction)) JoyLockRotate(direction.x, direction.y);
}

void RoleObject::UpdateTile() {
  PATCHABLE(this);
  constexpr int kMiniMapFrames = 15;
  if (!EveryFrames(kMiniMapFrames) || !Transform()) return;
  mMiniPositionX = ToWhole(Position().x);
  mMiniPositionZ = ToWhole(Position().z);
}

bool RoleObject::mIsPress() const {
  PATCHABLE(this);
  return isPress;
}

void RoleObject::SetmIsPress(bool value) {
  PATCHABLE(this, value);
  CheckPressJoySetLock(value);
  isPress = value;
}

void RoleObject::MoveState(bool move) {
  PATCHABLE(this, move);
  if (mIsBeEmbrace() || mEmbraceIng || IsDead() || !AnimatorComponent) return;
  bool follows = MirrorOf(*this).QueryPropInt64("TeamFollowRGUID") != 0;
  // While a skill winds up the role is treated as standing, even if move is true.
  if (!move || AnimatorComponent->isSkillWind() || AnimatorComponent->isSkillWindTarget())
    return PlayStop(follows);
  if (mIsCarrier || CanSetOut(*AnimatorComponent)) PlayWalk(follows);
}

void RoleObject::PlayStop(bool follows) {
  game::AnimatorComponent& animator = *AnimatorComponent;
  CollectQuickRunEffect();
  if (mIsArrow && !ChangeResource) {
    if (!animator.isRun() && !animator.isCarryWalk() && !animator.isLiftWalk() && !animator.isEmbraceWalk()) {
      if (animator.isRunAttack()) animator.RunAtk2Idle();
      return;
    }
  } else if (isHandStand) {
    GameCommand::SendHandStandStopToServer(Position());
    return animator.PlayerHandstandIdle();
  }
  follows ? animator.PlayerPlayIdle() : animator.MoveStateIdle();
}

void RoleObject::PlayWalk(bool follows) {
  game::AnimatorComponent& animator = *AnimatorComponent;
  // The first state that fits wins, so a lifted load goes before a handstand, and the plain run is
  // what remains.
  if (animator.isLiftState()) return animator.PlayLiftWalk();
  if (isMoveBox && (animator.isCarryIdle() || animator.isCarryWalk())) return animator.CarryWalk();
  if (mIsEmbrace() && animator.isEmbraceStatus()) return animator.PlayerEmbraceWalk();
  if (isHandStand) return animator.PlayerHandstandWalk();
  if (mQteType == kQteWalking) return PlayQuickTimeWalk(animator, mQteRunState);
  follows ? animator.PlayerPlayRun() : animator.PlayRun();
}

bool RoleObject::isRunOrFightRun() const {
  PATCHABLE(this);
  return AnimatorComponent && AnimatorComponent->isRunOrFightRun();
}

void RoleObject::SwitchIDLE() {
  PATCHABLE(this);
  if (AnimatorComponent) AnimatorComponent->PlayerPlayIdle();
}

void RoleObject::SetSocialStartWait() {
  PATCHABLE(this);
  mIsStartWait = true;
}

bool RoleObject::GetSocialWaitStatus() const {
  PATCHABLE(this);
  return mIsStartWait;
}

void RoleObject::UpdateSoicalTime() {
  PATCHABLE(this);
  if (!mIsStartWait) return;
  // Asking again during a wait doesn't prolong it. With frames of 0.16 seconds, 0.3 falls to 0.14
  // and then below 0, so the second frame ends the wait and refills the time for the next.
  mSocialWaitTime -= float(Time::Delta());
  if (mSocialWaitTime > 0) return;
  mIsStartWait = false;
  mSocialWaitTime = kSocialWaitSeconds;
}

}  // namespace game
