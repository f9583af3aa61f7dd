/*
 * Chooses the animation of another player as he starts, stops or goes on his hands. MoveState acts
 * at once, except that it puts off the stop of a team follower: it sets mStandTime, and the frame
 * update calls DelayStand when that time comes. Handstands are kept in two fields: isHandStand
 * holds his present state, and justMovetype the move type handled last, so that the way up or down
 * is played only on a real change.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/timing/TimerManager.h"
#include "engine/scene/Time.h"
#include "features/social/relations/SocialactionsData.h"
#include "units/kinds/PlayerObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kOnHands = int(ClientConstDefine::MOTION_MODE::MMODE_MOTION_HANDSTAND_FOLLOW);
constexpr int kStillOnHands = int(ClientConstDefine::MOTION_MODE::MMODE_MOTION_HANDSTAND_FOLLOW_STOP);

}  // namespace

void PlayerObject::MoveState(bool move) {
  PATCHABLE(this, move);
  if (mIsBeEmbrace() || mEmbraceIng || !AnimatorComponent) return;
  if (AnimatorComponent->isRunAttack()) {  // the steps of an archer who shoots go on until he walks or stands
    if (move && CurrentMotionMode() == MOTION_MODE::MMODE_MOTION) AnimatorComponent->PlayerPlayRun();
    if (!move && CurrentMotionMode() == MOTION_MODE::MMODE_STOP) ForceAction(*this, "Idle");
    return;
  }

  // A follower stops and starts all the time: he only stands when a stop lasts.
  constexpr double kFollowersPause = 0.25;
  bool follows = MirrorOf(*this).QueryPropInt64("TeamFollowRGUID") != 0;
  if (follows && !move) {
    // Further stops don't move the time. The pause grows with the time scale: at a scale of 2 it
    // is 0.5 in game time.
    if (!mStandTime) mStandTime = Time::Game() + kFollowersPause * Time::Scale();
    return;
  }
  if (follows) AnimatorComponent->PlayerPlayRun();
  // A stop that is still pending must not cut short what is played next.
  CancelInvokeDelay();
  if (follows) return;
  if (move) return PlayWalk();
  if (isHandStand) return AnimatorComponent->PlayerHandstandIdle();
  if (!IsHurtOrCasting(*this) && CurrentMotionMode() != MOTION_MODE::MMODE_MOTION_SPRINT)
    AnimatorComponent->PlayerPlayIdle();
}

void PlayerObject::PlayWalk() {
  game::AnimatorComponent& animator = *AnimatorComponent;
  // The first state that holds picks the walk, so the order of these tests is their rank.
  if (isLiftState) return animator.PlayLiftWalk();
  if (mSMoveType == kOnHands) {
    // MoveState reads this when he stops, and then plays the idle on his hands.
    isHandStand = 1;
    return animator.PlayerHandstandWalk();
  }
  if (isCarryState()) return animator.CarryWalk();
  if (animator.isEmbraceMoveAIdle()) return animator.PlayerEmbraceWalk();
  // A gesture's timer is named after the gesture and the player, so for player 77 the name ends in
  // 77.
  auto ends = [guid = MirrorOf(*this).QueryPropInt64("RGuid")](const std::string& gesture) {
    return TimerManager::Instance->HasTimer(gesture + std::to_string(guid));
  };
  if (!isHandStand && (saStatus != 0 || std::ranges::any_of(SocialactionsData::GetSocialActions(), ends)))
    return animator.PlayerPlayRun();  // a gesture doesn't give way by itself
  // From a state that isn't listed nothing is started, and what plays there goes on.
  if (!isHandStand && (animator.isIdle() || animator.isFightIdle() || animator.isRun() ||
                       animator.isBackSkill() || mIsCarrier))
    animator.PlayRun();
}

void PlayerObject::DelayStand() {
  PATCHABLE(this);
  // He may have begun something else during the pause, and standing must not break that off.
  if (AnimatorComponent && FSMComponent && FSMComponent->InState(FSMDefine::FSMSTATE_RUN))
    AnimatorComponent->PlayerPlayIdle();
}

void PlayerObject::CancelInvokeDelay() {
  PATCHABLE(this);
  mStandTime.reset();
}

void PlayerObject::ResumeHandstand() {
  const int now = MirrorOf(*this).QueryPropInt("MoveType");
  if (now != kOnHands && now != kStillOnHands) return;
  isHandStand = now == kOnHands ? 1 : 2;
  // Both move types are stored as kOnHands, so that a later change to 0 plays the way down.
  justMovetype = kOnHands;
  if (!AnimatorComponent || IsDead() || AnimatorComponent->isHandstand() ||
      AnimatorComponent->isHandstandWalk())
    return;
  AnimatorComponent->HandstandWalk();
  if (!mIsMoving) AnimatorComponent->PlayerHandstandIdle();
}

void PlayerObject::ModelStands() {
  ResumeHandstand();
  IUnitObject::ModelStands();
}

void PlayerObject::OnHandstandChange(const std::string& propName) {
  PATCHABLE(this, propName);
  if (!DataObject()) return;
  int now = DataObject()->QueryPropInt("MoveType");
  // Other move types leave the handstand fields as they are.
  if (now != 0 && now != kOnHands && now != kStillOnHands) return;
  if (AnimatorComponent) {
    bool wasOnHands = justMovetype == kOnHands || justMovetype == kStillOnHands;
    if (now == kOnHands && !wasOnHands) {
      isHandStand = 1;
      AnimatorComponent->ForcePlaySocialAction("ToHandstand");
    } else if (now == 0 && wasOnHands) {
      AnimatorComponent->ForcePlaySocialAction("HandstandTo");
      isHandStand = 0;
    } else if (isHandStand) {
      AnimatorComponent->HandstandWalk();
    }
  }
  // Without an animator isHandStand isn't touched: if it was 0, a 0 is stored here too, and
  // ResumeHandstand catches up once a model stands.
  justMovetype = isHandStand ? now : 0;
}

}  // namespace game
