/*
 * Turns attack input into the role's attack. An unaimed attack goes off on the press, while an
 * aimed one waits for the lift; both pass through OnAttack, which ends the aim, checks the role's
 * state and hands over to PlayAttack. Auto fight enters at PlayAttack directly.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "camera/CameraManager.h"
#include "config/game/GameData.h"
#include "engine/scene/Time.h"
#include "engine/ui/events/PointerEvent.h"
#include "input/joystick/TouchButton.h"
#include "input/role_control/RoleControlManager.h"
#include "skills/runtime/SkillComponent.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void JoyStickPanel::OnDownAttack(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!GetRole()) return;
  Control().CheckOtherPlayerInfo();
  // The index is 0 because RangeTypeOf doesn't use it for the attack button.
  if (!BeginAim(&eventData, 0, STICK_SKILL_TYPE::ATTACK_SKILL)) OnAttack();
}

void JoyStickPanel::OnPressAttack() {
  PATCHABLE(this);
  if (!GetRole()) return;
  Control().CheckOtherPlayerInfo();
  if (!IsAimed(GetRole()->mAttackId)) OnAttack();
}

void JoyStickPanel::OnUpEventAttack() {
  PATCHABLE(this);
  // The opposite test to the one in OnPressAttack, so one press and lift don't attack twice.
  if (GetRole() && IsAimed(GetRole()->mAttackId)) OnAttack();
}

void JoyStickPanel::OnAttackUp() {
  PATCHABLE(this);
  mAtkUpIndex = 0;
  mOnKeyPress = false;
  CameraManager::Instance->RotatetoTarget();
}

void JoyStickPanel::OnAttack() {
  PATCHABLE(this);
  if (!mCanControl || !GetRole() || CheckFlyState()) return;
  RoleObject& role = *GetRole();
  // Needs the role checked above. The aim ends before the checks below, so a refused attack
  // doesn't leave the stick on screen.
  const std::optional<Vector3> aim = EndAimOf(mAttack.Get());
  AnimatorComponent* animator = role.AnimatorComponent.Get();
  if (!aim || CameraManager::Instance->mIsCameraAnimation || !animator || !role.AutoFightComponent ||
      (!role.isCarryState() && !role.mSelfVisible))
    return;
  if (animator->isJump() || animator->isJumpEnd() || animator->isHurt() || animator->isSkill() ||
      animator->isDash())
    return;
  if ((role.isCarryState() && !role.isLiftState && !role.isLinkHideStatus) || role.CheckEmbraceStatus() ||
      role.CheckBEmbraceStatus()) {
    if (GetAttackPressTime()) RaiseEvent("LiftObjDontUseSkillEvent");
    return;
  }
  if (role.mSitDownState || role.ChangeModelState || !Control().ClientControl() ||
      Control().StopSocialcontact())
    return;
  // Goes out before the last check, so progress is broken even if CantUseSkill then refuses the
  // attack.
  RaiseEvent("BreakProgress");
  if (role.CantUseSkill()) return;
  // An unaimed attack has no chosen point, so the role isn't turned for it here.
  if (IsAimed(role.mAttackId)) role.Turn2Target(*aim);
  role.IsGathering = false;
  role.SetIsTransfer(false);
  mOnKeyPress = role.mAtkPress = true;
  mAtkUpIndex = 0;
  role.AutoFightComponent->SetWait(GameData::AttackAutoFightWait());
  role.SkillComponent->StartColliderMove();
  animator->OnSocialActionEnd();
  PlayAttack(*aim, true);
  // Asked now: in the middle of a chain the thumb may point to the next foe.
  if (Control().Heard() == Vector4(0)) role.mDisableLockIndex = 0;
  RaiseEvent("JoyStack_Start");
}

bool JoyStickPanel::GetAttackPressTime() {
  PATCHABLE(this);
  if (Time::Game() - mLastPressAttackTime <= 1) return false;
  mLastPressAttackTime = Time::Game();
  return true;
}

void JoyStickPanel::PlayAttack(const Vector3& resealePos, bool cancelAutopath) {
  PATCHABLE(this, resealePos, cancelAutopath);
  Ref<RoleObject> role = GetRole();
  if (!role) return;
  if (role->mIsCarrier) {
    IUnitObject* carrier = Carrier();
    if (!carrier || !carrier->AnimatorComponent) return;
    // While the carrier is still attacking no new skill is released, yet the attack effect below
    // plays. resealePos matters only on this path.
    if (!carrier->AnimatorComponent->isCarrierAttack())
      TestReleaseSkill(role->mAttackId, 0, resealePos, cancelAutopath);
  } else {
    TestReleaseAttack(role->mAttackId, cancelAutopath);
  }
  PlayAttackEffect();
}

void JoyStickPanel::TestReleaseAttack(int64_t skillId, bool cancelAutopath) {
  PATCHABLE(this, skillId, cancelAutopath);
  // Relies on the caller having checked the role.
  RoleObject& role = *GetRole();
  if (role.mIsArrow && !role.ChangeResource &&
      (role.AnimatorComponent->isNormalIdle() || role.AnimatorComponent->isRun()))
    role.SkillComponent->ArrowAttackCommand = true;
  if (cancelAutopath) RaiseEvent("CancelAutoPath");
  role.SkillComponent->ReleaseAttack(skillId);
}

void JoyStickPanel::OnAutoFightAttackCheck(const Value& obj) {
  PATCHABLE(this, obj);
  // The exchange uses up the request, so one flag gives at most one attack. It skips the checks in
  // OnAttack and leaves auto pathing running.
  if (std::exchange(mAutoFightAttack, false)) PlayAttack(Vector3(0), false);
}

void JoyStickPanel::CuttingWoodEvent(const Value& org) {
  PATCHABLE(this, org);
  // Subject to the same checks as a button press, and ends an aim held by the attack button.
  OnAttack();
}

}  // namespace game
