/*
 * Stops the role when the input ends and tells the server where it stands or is going. InputUpdate
 * calls NormalStop or ArrowStop on frames without input; these end the animation and send a stop,
 * with the yaw settled by SettleYaw where the kind of stop needs it. The three SendPosition2Server
 * forms report steps, choosing a motion mode by what the role carries or which run it plays.
 * mAtkStopSended keeps the archer's special stops to one report until BeginSteering clears it.
 */
#include "input/role_control/RoleControlManager.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/events/RaiseEvent.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/scene/Time.h"
#include "net/values/ObjID.h"
#include "session/commands/GameCommand.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// Motion modes. The archer's eight runs follow each other.
constexpr int kWalkMode = 1, kFirstRunMode = 0x2300, kRunModeStep = 0x100, kCarryMode = 0x2C00,
              kEmbraceMode = 0x3300;

// The default turn speed serves all walks but a carrier's, which passes its own.
void ReportWalk(int mode, const Vector3& from, const Vector3& to, float speed,
                float turnSpeed = glm::pi<float>()) {
  GameCommand::RequestRoleCustomMove(mode, from.x, from.y, from.z, to.x, to.y, to.z, speed, turnSpeed);
}

// Reports carry the yaw in radians, while ToEuler works in degrees.
float YawOf(const Quaternion& rotation) {
  return glm::radians(ToEuler(rotation).y);
}

}  // namespace

bool RoleControlManager::FightsByItself() const {
  return mRole->AutoFightComponent && mRole->AutoFightComponent->AutoFight();
}

void RoleControlManager::ReportHalt() {
  if (!mRole->IsMoving()) return;
  // The flag falls before the report, so a second call in the same stop sends nothing.
  mRole->SetIsMoving(false);
  SendStop2Server();
}

void RoleControlManager::NormalStop() {
  PATCHABLE(this);
  // In the air nothing is cleared, so mIsMoving and mIsPress last until a frame on the ground.
  if (IsInAir()) return;
  mIsPress = mIsMoving = false;
  if (mRole->IsFindingPath()) return;
  const AnimatorComponent& animator = *mRole->AnimatorComponent;
  // Goes on if a walking animation plays, or if automatic fighting has no target. In other cases
  // there is no walk to end.
  if (!animator.isRun() && !(FightsByItself() && !mRole->mLockTarget()) && !animator.isCarryWalk() &&
      !animator.isLiftWalk() && !animator.isEmbraceWalk())
    return;
  mRole->StopAutoMove(false, true);
  ReportHalt();
  // The halt is reported at once, but the outright stop waits. With maxWSAD 5 and one usual frame
  // per call, the fifth call gets past this; new input sets the count back to 0.
  if ((indexWSAD += Time::UsualFramesPassed()) < maxWSAD) return;
  indexWSAD = 0;
  mRole->Stop();
}

void RoleControlManager::ArrowStop() {
  PATCHABLE(this);
  if (IsInAir()) return;
  mIsPress = mIsMoving = false;
  // Automatic fighting with a target moves the role by itself, so missing input mustn't stop it.
  if (mRole->IsFindingPath() || (FightsByItself() && mRole->mLockTarget())) return;
  const AnimatorComponent& animator = *mRole->AnimatorComponent;
  if (animator.isCarryWalk() || animator.isLiftWalk()) {
    SendArrowCarryStop2Server();
  } else if (animator.isRunAttack()) {
    SendRunAtkStop2Server();
  } else if (animator.isRun() || animator.isEmbraceWalk()) {
    // Goes before SetRotation, since SettleYaw inside it may replace mtargetRotation with the
    // present facing.
    SendStop2Server();
    mRole->SetRotation(
        mRole->mtargetRotation);  // as reported: he stands at once, without a last stride to turn
  } else {
    return;
  }
  mRole->Stop();
  // Sends a further plain stop just if the role still counts as moving after Stop.
  ReportHalt();
}

// The yaw at which a stop ends. What turns slowly stays as it is; a walker finishes his turn.
float RoleControlManager::SettleYaw() {
  // Changes the target as well as reading it, so the role doesn't turn on past the reported yaw.
  if (mRole->mIsCarrier || mRole->isLiftState || mRole->isLinkHideStatus)
    mRole->mtargetRotation = mRole->Rotation();
  return YawOf(mRole->mtargetRotation);
}

void RoleControlManager::SendStop2Server() {
  PATCHABLE(this);
  if (!mRole) return;
  // Settled even in the air, where no stop is sent.
  const float yaw = SettleYaw();
  if (!IsInAir()) GameCommand::RequstRoleCustomStop(mRole->Position(), yaw, 1);
}

void RoleControlManager::SendArrowCarryStop2Server() {
  PATCHABLE(this);
  // Shares its flag with the running attack's stop, so one of the two goes out per spell of
  // steering.
  if (!std::exchange(mAtkStopSended, true)) GameCommand::RequstRoleCarryStop(mRole->Position(), SettleYaw());
}

void RoleControlManager::SendRunAtkStop2Server() {
  PATCHABLE(this);
  if (!std::exchange(mAtkStopSended, true))
    GameCommand::RequstRoleRunAtkStop(mRole->Position(), YawOf(mRole->mtargetRotation));
}

void RoleControlManager::SendPosition2Server(const Vector3& target) {
  PATCHABLE(this, target);
  if (mRole)
    ReportWalk(mRole->isCarryState() ? kCarryMode
               : mRole->mIsEmbrace() ? kEmbraceMode
                                     : kWalkMode,
               mRole->Position(), target, mMoveSpeed);
}

// AtkRun_1 gives 0x2300 and AtkRun_4 gives 0x2300 + 3 * 0x100 = 0x2600. An unknown action counts
// as run 1. Backward runs report their own speed.
void RoleControlManager::SendPosition2Server(const Vector3& target, const std::string& atkaction) {
  PATCHABLE(this, target, atkaction);
  if (mRole)
    ReportWalk(kFirstRunMode + (RunNumber(atkaction) - 1) * kRunModeStep, mRole->Position(), target,
               IsBackwardRun(atkaction) ? mBackMoveSpeed : mMoveSpeed);
}

void RoleControlManager::SendPosition2Server(const Vector3& curr, const Vector3& target, float speed,
                                             float rotateSpeed) {
  PATCHABLE(this, curr, target, speed, rotateSpeed);
  // A SendPosFrame of 0 turns these reports off, and the test for it comes before EveryFrames gets
  // the value.
  if (!GlobalData::SendPosFrame || !EveryFrames(GlobalData::SendPosFrame) || !mRole) return;
  // The order decides when several states hold: carrying goes before being a carrier, and that
  // before an embrace.
  if (mRole->isCarryState()) return ReportWalk(kCarryMode, curr, target, speed);
  if (mRole->mIsCarrier) return ReportWalk(kWalkMode, curr, target, speed, rotateSpeed);
  if (mRole->mIsEmbrace()) return ReportWalk(kEmbraceMode, curr, target, speed);
  if (mRole->isHandStand == 0) return ReportWalk(kWalkMode, curr, target, speed);
  // Values of isHandStand other than 0 and 1 report nothing.
  if (mRole->isHandStand == 1)
    GameCommand::SendHandStandToServer(curr, target,
                                       GameTools::FloatParse(GameData::GetGameData("HandstandFollowSpeed")));
}

bool RoleControlManager::StopSocialcontact() {
  PATCHABLE(this);
  // The feature that began the action hears the event, and ends it.
  static constexpr std::pair<bool (AnimatorComponent::*)() const, const char*> kActions[] = {
      {&AnimatorComponent::isSummon, "Break_Summon"},
      {&AnimatorComponent::isGather, "Break_Gather"},
      {&AnimatorComponent::isSitDown, "Break_SitState"},
      {&AnimatorComponent::isSealIng, "Break_BattleSeal"},
      {&AnimatorComponent::isStartMarryDrink, "MarryDrinkEnd"},
      {&AnimatorComponent::isNewyearGather, "Break_Gather"}};
  if (!mRole || !mRole->AnimatorComponent) return false;
  const AnimatorComponent& animator = *mRole->AnimatorComponent;
  // Asked before the table, because this action is ended by a request to the server and not by an
  // event.
  if (animator.isACT()) {
    SendStopChuangong();
    return true;
  }
  // The first animation that matches ends the search, so one call raises at most one event.
  for (auto [plays, event] : kActions) {
    if (!(animator.*plays)()) continue;
    RaiseEvent(event);
    return true;
  }
  return false;
}

void RoleControlManager::SendStopChuangong() {
  PATCHABLE(this);
  GameCommand::RequestStopChuangong();
}

}  // namespace game
