/*
 * Turns the joystick, the jump button and the fast run zone into movement of the role, and steers
 * the camera along. A push goes through OnMoveJoyStick to MoveDirect, and both a release and a
 * cancel end in EndJoystickMove, which resets the shared state. The fast run needs mFastRunRect to
 * be active, which the first push takes care of, and OnEnter uses it up. A jump passes a chain of
 * refusals before it interrupts what the role was doing.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/defines/ClientConstDefine.h"
#include "app/defines/GameDefine.h"
#include "app/log/LogManager.h"
#include "camera/CameraManager.h"
#include "config/texts/TextData.h"
#include "engine/core/Log.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "input/joystick/TouchPad.h"
#include "input/joystick/VirtualJoystick.h"
#include "input/role_control/RoleControlManager.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"

namespace game {

bool JoyStickPanel::CheckFlyState() const {
  PATCHABLE(this);
  Ref<RoleObject> role = GetRole();
  // The & binds tighter than &&, so this is true as soon as one of the kOffItsFeet bits is set.
  return role && role->Occupations() & IUnitObject::kOffItsFeet;
}

void JoyStickPanel::OnJump(SceneObject* go, bool pressed) {
  PATCHABLE(this, go, pressed);
  constexpr double kShortestGap = 0.4;
  // mJumpExecuteInterval holds the time of the last accepted press, with 0 for none yet. After a
  // press at 10.0 one at 10.3 is dropped and one at 10.5 goes on.
  if (!mCanControl || !pressed || CheckFlyState() ||
      (mJumpExecuteInterval && Time::Unscaled() - mJumpExecuteInterval <= kShortestGap))
    return;
  // Set before the checks that follow, so a press they refuse also holds back the next one.
  mJumpExecuteInterval = Time::Unscaled();
  if (!GetRole()) return;
  RoleObject& role = *GetRole();
  AnimatorComponent* animator = role.AnimatorComponent.Get();
  if (!animator || !role.AutoFightComponent || animator->isHurt() || animator->isSkill() ||
      (role.mIsArrow && animator->isRunAttack()) || animator->isDash())
    return;
  if (HasHandsFull()) return RaiseEvent("LiftObjDontUseSkillEvent");
  if (!Control().ClientControl() || role.CantMove() || role.ChangeModelState || Control().StopSocialcontact())
    return;
  // Placed after the refusals above, so that a jump they turn down does not break off gathering or
  // the automatic path. The stamina check comes later, and by then both have been stopped.
  RaiseEvent("BreakProgress");
  animator->OnSocialActionEnd();
  role.IsGathering = false;
  role.SetIsTransfer(false);
  role.StopAutoMove(true, false);
  RaiseEvent("BreakAutoPath");

  if (!role.DataObject()) return;
  const GameSceneObj& data = RoleData();
  const bool fights = data.QueryPropInt("LogicState") == GameDefine::LS_FIGHTING;
  applyStaminaJump = fights ? StaminaFightJump : StaminaJump;
  applyStaminaJumpTwo = fights ? StaminaFightJumpTwo : StaminaJumpTwo;
  // The step reached decides the price: STEP_0 needs the stamina of a first jump, STEP_2 is not
  // checked, and any other step needs that of the second.
  const auto step = role.MoveComponent->mIsJump;
  if (step != ClientConstDefine::STEP_2 &&
      data.QueryPropInt("Stamina") <
          (step == ClientConstDefine::STEP_0 ? applyStaminaJump : applyStaminaJumpTwo))
    return ShowTip(TextData::GetSystemText("sys_skill_0065"));
  if (!data.QueryPropByte("CantJump") && !data.QueryPropByte("CantJumpAdd")) role.MoveComponent->StartJump();
  PlayJumpEffect();
  CameraManager::Instance->StopCameraAnim();
}

void JoyStickPanel::OnJoyStickDown(SceneObject* go, bool val) {
  PATCHABLE(this, go, val);
  LogManager::Log(" OnJoyStickDown ");
  mOnJoyStickMove = val;
  mPad->ResetTouch();
}

void JoyStickPanel::OnJoyStickUp(SceneObject* go, bool val) {
  PATCHABLE(this, go, val);
  LogManager::Log(" OnJoyStickUp ");
  CollectJoystickEff();
  CollectJoystickEff2();
  sPressedFastRunBtn = false;
  // A release without movement counts as a tap on the scene. It must be tested before
  // EndJoystickMove, which clears mIsMoving.
  if (!val && !mIsMoving && !mJoystick->WasCanceled())
    Control().RayCastUnit();  // a press would lock whoever stands behind the joystick
  EndJoystickMove(val);
}

void JoyStickPanel::OnCancelJoyStickMove(const Value& obj) {
  PATCHABLE(this, obj);
  LogManager::Log(" OnCancelJoyStickMove ");
  mJoystick->OnUp(true);
  mJoystick->JoystickPress = false;  // or the held direction would go on steering
  EndJoystickMove(false);
}

// If held is true, mOnJoyStickMove stays set, while the arrow, the fast run, the camera's turning
// and the role's movement end either way.
void JoyStickPanel::EndJoystickMove(bool held) {
  mIsMoving = false;
  HideFastRun();
  Activate(mMoveDirect, false);
  mOnJoyStickMove = held;
  mPad->ResetTouch();
  CameraManager::Instance->mSmartRotateFlag = false;
  Control().StopRoleControl();
}

void JoyStickPanel::OnMoveJoyStick(const Value& obj) {
  PATCHABLE(this, obj);
  // The arrow serves as the sign that a push has begun, so the fast run zone is not shown again at
  // each move after OnEnter has hidden it. On a carrier neither appears.
  if (!IsActivated(mMoveDirect) && GetRole() && !GetRole()->mIsCarrier) {
    Activate(mFastRunRect, true);
    Activate(mMoveDirect, true);
  }
  mIsMoving = true;
  MoveDirect(obj.As<float>());
}

// The angle is 0 for up, and grows to the left. The camera follows a push to the side.
void JoyStickPanel::MoveDirect(float angle) {
  PATCHABLE(this, angle);
  constexpr float kSideFrom = 30, kSideTo = 150;
  CameraManager& camera = *CameraManager::Instance;
  // At 45 the camera turns left and at -90 right, while 10 or 170 stops it. During a drag on the
  // pad a sideways push leaves the flag as it was, so that the two do not compete.
  if (std::abs(angle) < kSideFrom || std::abs(angle) > kSideTo) {
    camera.mSmartRotateFlag = false;
  } else if (!mPadMove) {
    camera.mSmartRotateFlag = true;
    camera.mSmartRotateLeft = angle > 0;
  }
  mMoveDirect->SetLocalAngles({0, 0, angle});
}

void JoyStickPanel::OnShowFastRunButton(const Value& obj) {
  PATCHABLE(this, obj);
  if (GetRole() && GetRole()->LogicState != GameDefine::LS_FIGHTING) return Activate(mFastRunTrigger, true);
  // Reached in a fight or without a role, where a fast run already begun loses its mark too.
  sPressedFastRunBtn = false;
  if (IsActivated(mFastRunRect)) HideFastRun();
}

void JoyStickPanel::HideFastRun() {
  Activate(mFastRunTrigger, false);
  Activate(mFastRunRect, false);
}

void JoyStickPanel::OnEnter(SceneObject* go) {
  PATCHABLE(this, go);
  Ref<RoleObject> role = GetRole();
  constexpr int kStays = IUnitObject::Carries | IUnitObject::Sits;
  if (!role || role->Occupations() & kStays || !role->MoveComponent || role->MoveComponent->mIsFly) return;
  if (!role->AnimatorComponent || role->AnimatorComponent->isSkill() || !IsActivated(mFastRunRect)) return;
  // Hiding the zone first makes the check above fail for a second entry, so one push sends one
  // fast run. The mark set next lasts until the joystick is released or a fight clears it.
  HideFastRun();
  sPressedFastRunBtn = true;
  GameCommand::SendFastRun();
  PlaySkill9Effect();
  PlaySkill10Effect();
}

void JoyStickPanel::OnPaiZhaoCreateJoyStickEvent(const Value& obj) {
  PATCHABLE(this, obj);
  // A value of 1 hides the joystick's image, and any other shows it.
  Activate(mJoyStickImage, obj.AsInt() != 1);
}

void JoyStickPanel::SetHandStandState(const Value& handStandState) {
  PATCHABLE(this, handStandState);
  Ref<RoleObject> role = GetRole();
  if (!role) return;
  // The panel and the role keep the same flag. When it goes off, the server also gets the role's
  // position and its heading in radians.
  role->isHandStand = HandStandBool = handStandState.As<bool>();
  if (!HandStandBool)
    GameCommand::RequstRoleCustomStop(role->Position(), glm::radians(ToEuler(role->Rotation()).y), 1);
}

}  // namespace game
