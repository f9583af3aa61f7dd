/*
 * Decides frame by frame whether the player's role listens to the keys and the joystick, and hands
 * what it hears to the stops or the steps. OnUpdate finds the role and runs down two frame blocks,
 * one on moving and one on turning; while either lasts, InputUpdate isn't called. InputUpdate asks
 * MayBeSteered about the role's state, stores the input in mOffset, and then either stops the role
 * or lets BeginSteering end its other business before Steer picks the kind of step. The steps read
 * mOffset again, so it has to be set before them.
 */
#include "input/role_control/RoleControlManager.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/MoveComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/defines/GameDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/timing/TimerManager.h"
#include "camera/CameraManager.h"
#include "engine/input/KeyCode.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/events/EventSystem.h"
#include "input/joystick/TouchControls.h"
#include "input/joystick/VirtualJoystick.h"
#include "net/values/ObjID.h"
#include "session/gm/GMManager.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/runtime/SkillComponent.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/streaming/SceneObjectManager.h"

namespace game {

void RoleControlManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void RoleControlManager::OnUpdate() {
  PATCHABLE(this);
  // Comes before the returns below, so that unheard touches end even while the role is locked or
  // absent.
  EndUnheardTouches();
  GameSceneObj* data = UnitObjectManager::RoleData();
  // A locked role also halts both block counters, which later go on from where they stood.
  if (mLockMove || !data) return;
  if (!mRole) {
    mRole = UnitObjectManager::Role();
    mMoveSpeed = data->QueryPropFloat("MoveSpeed");
  }
  if (!mRole->Transform()) return;
  SceneObjectManager::Instance().OnUpdate(mRole->Position());
  // Both are read before the counters advance. At one usual frame per update, a block of 2 holds
  // for two updates (index 0, then 1), and input is back in the third.
  const bool mayTurn = mUnRotateIndex >= mUnRotateCount, mayMove = mUnControlIndex >= mUnControlCount;
  if (!mayTurn) mUnRotateIndex += Time::UsualFramesPassed();
  if (!mayMove) mUnControlIndex += Time::UsualFramesPassed();
  if (mayTurn && mayMove) InputUpdate();
  Update_InteractiveGrass();
}

void RoleControlManager::SetUnControl(int frame) {
  PATCHABLE(this, frame);
  // With 6 frames left of 10, a call for 5 is dropped, while one for 6 or more starts again from
  // 0.
  if (mUnControlCount - mUnControlIndex > frame) return;
  mUnControlIndex = 0;
  mUnControlCount = frame;
  // Without this, a carrier would keep a target facing from before the block.
  if (mRole && mRole->mIsCarrier) mRole->mtargetRotation = mRole->Rotation();
}

void RoleControlManager::SetUnRotate(int frame) {
  PATCHABLE(this, frame);
  if (mUnRotateCount - mUnRotateIndex > frame) return;
  mUnRotateIndex = 0;
  mUnRotateCount = frame;
}

bool RoleControlManager::IsFocusOnInput() const {
  PATCHABLE(this);
  SceneObject* selected = EventSystem::Selected();
  return selected && selected->Get<InputField>();
}

bool RoleControlManager::HearsPlayer() const {
  PATCHABLE(this);
  return !InCutscene() && !GUIManager::Instance->IsSceneCovered();
}

bool RoleControlManager::HearsKeys() const {
  PATCHABLE(this);
  return !IsFocusOnInput() && HearsPlayer();
}

void RoleControlManager::EndUnheardTouches() {
  static const std::string kControls = "JoyStickPanel";
  if (!Pointer::TouchCount() || HearsPlayer()) return;
  if (IView* controls = GUIManager::Instance->GetView(kControls))
    EventSystem::CancelTouches(controls->GetSceneObject());
}

Vector4 RoleControlManager::Heard() const {
  // Reading comes first, and the gates are asked just when there is something to silence. Typing
  // mutes the keys but leaves the joystick.
  Vector2 keys = ReadKeys(), stick = ReadJoystick();
  if (keys != Vector2(0) && !HearsKeys()) keys = Vector2(0);
  if (stick != Vector2(0) && !HearsPlayer()) stick = Vector2(0);
  return {keys, stick};
}

Vector4 RoleControlManager::HeardWithTap() const {
  const Vector4 heard = Heard();
  // The joystick's last word counts only when nothing is held, so a held key or stick wins.
  if (heard != Vector4(0) || !TouchControls::mMainJoystick || !HearsPlayer()) return heard;
  return {Vector2(0), TouchControls::mMainJoystick->JustSaid()};
}

void RoleControlManager::InputUpdate() {
  PATCHABLE(this);
  if (!mRole->AnimatorComponent) return;  // between two models
  // A hand stand takes no input. A walk under way is ended; NormalStop clears mIsMoving so that
  // this isn't repeated, except in the air, where it returns first.
  if (mRole->isHandStand) {
    if (mIsMoving) NormalStop();
    return;
  }
  // After a refusal neither a stop nor a step follows, and mOffset keeps its former value.
  if (!MayBeSteered()) return;
  mOffset = Heard();
  if (mOffset == Vector4(0)) {
    IsArcher() ? ArrowStop() : NormalStop();
    // Arms BreakAutoPath again, which BeginSteering raises once per spell of input, however many
    // frames that lasts.
    mBreakAutoFindDispatched = false;
  } else if (!std::exchange(mPrepareSkill, false) && BeginSteering()) {
    Steer();
  }
}

bool RoleControlManager::MayBeSteered() {
  constexpr float kSlowestSteerable = 0.4f;  // of its speed
  RoleObject& role = *mRole;
  const GameSceneObj& data = *role.DataObject();
  if (InCutscene() || role.moveType == GameDefine::MoveType::FLY) return false;
  if (!role.SkillComponent || !role.SkillComponent->SkillControlState()) return false;
  if (!role.BuffComponent || role.BuffComponent->HasBuff(BuffType_11) != -1) return false;
  // An index of -1 is taken as no buff. Under this one, a RunSpeed of 10 with a RunSpeedAdd of -7
  // leaves 0.3 and refuses; -5 leaves 0.5 and passes.
  if (role.BuffComponent->HasBuff(BuffType_12) != -1) {
    float speed = data.QueryPropFloat("RunSpeed");
    if ((speed + data.QueryPropFloat("RunSpeedAdd")) / speed < kSlowestSteerable) return false;
  }
  AnimatorComponent& animator = *role.AnimatorComponent;
  // Holds until the role can move again. That frame clears the flag but is still refused, so
  // steering can start with the next.
  if (mPassiveMove) {
    if (role.CantMove()) return false;
    if (role.IsDead()) {
      role.Stop();
      animator.Force(ActionDefine::GetHitGroundLay);
    }
    mPassiveMove = false;
    return false;
  }
  return !role.CantRotate() && !role.CantMove() && data.QueryPropInt("Dead") != 1 && !animator.isDash() &&
         !animator.isHurt() && !animator.isBorn();
}

// In the free camera mode the arrow keys alone count, as -1, 0 or 1. When both of an axis are
// held, right beats left and down beats up.
Vector2 RoleControlManager::ReadKeys() {
  // The game masters' free camera has taken the other keys.
  if (GMManager::IsGMOrWhiteList() && GMManager::Instance->cameraMode == GMManager::CameraMode::Camera)
    return {Keyboard::IsDown(KeyCode::RightArrow) ? 1 : -int(Keyboard::IsDown(KeyCode::LeftArrow)),
            Keyboard::IsDown(KeyCode::DownArrow) ? -1 : int(Keyboard::IsDown(KeyCode::UpArrow))};
  return {Keyboard::Axis("Horizontal"), Keyboard::Axis("Vertical")};
}

Vector2 RoleControlManager::ReadJoystick() {
  if (!TouchControls::IsMainJoystickPressed()) return Vector2(0);
  TouchControls::mMainJoystick->CatchUp();  // its own frame comes after this one's
  return {TouchControls::GetAxis(TouchControls::kAcross), TouchControls::GetAxis(TouchControls::kAlong)};
}

// Ends whatever else the role was doing; false when that takes this frame.
bool RoleControlManager::BeginSteering() {
  AnimatorComponent& animator = *mRole->AnimatorComponent;
  // Refusing here leaves the flags below untouched. The later refusals come after mIsMoving is
  // set, so the role already counts as moving then.
  if (animator.isInTransition()) return false;
  // Clearing mAtkStopSended lets the archer's one-time stop reports go out again at the next stop.
  mAtkStopSended = mIsSelectCopy = false;
  mIsMoving = true;
  indexWSAD = 0;
  // StopSocialcontact breaks the action off as it answers, and the frame is spent on that.
  if (StopSocialcontact() || animator.isCarryUpAndDown() || animator.isLiftUp()) return false;
  if (animator.isCS() && TimerManager::Instance->HasTimer("PartnerChangeTimerKey")) return false;
  RaiseEvent("BreakProgress");
  mIsPress = true;
  CameraManager::Instance->SetInAutoMode(false);
  RaiseEvent("JoyStack_Start");
  if (!std::exchange(mBreakAutoFindDispatched, true)) RaiseEvent("BreakAutoPath");
  if (mRole->IsFindingPath()) mRole->StopAutoMove(false, true);
  mRole->IsGathering = false;
  mRole->SetIsTransfer(false);
  mRole->IsAnimatorMoving = false;
  return true;
}

void RoleControlManager::Steer() {
  const Vector2 pair = PairOf(mOffset);
  if (mJoystickPress) return JoyStickAutoRotate(pair.x, pair.y);
  if (IsArcher() && IsInAir() && !CameraManager::Instance->mInRestCamera) RotateXZImmediately();
  if (mRole->AnimatorComponent->isSkillWindTarget()) return WindTargetMove(DegreeOf(Reversed(pair)));
  IsArcher() ? SteerArcher() : NormalMove();
}

void RoleControlManager::SteerArcher() {
  AnimatorComponent& animator = *mRole->AnimatorComponent;
  const bool casts = mRole->FSMComponent && mRole->FSMComponent->InState(FSMDefine::FSMSTATE_SKILL);
  if (mRole->mAtkPress && !casts && !animator.isSkillWindTarget_Attack_Back()) {
    // GetQuadrantAction gets the plain pair because it allows for mDirectionRevert itself; the
    // step needs the pair already reversed. Reversing both here would mirror the animation twice.
    const Vector2 pair = PairOf(mOffset);
    const std::string action = GetQuadrantAction(pair.x, pair.y);
    animator.ForcePlayAction(action, false, false, AnimatorComponent::kBodyLayer);
    ArrowMove(DegreeOf(Reversed(pair)), action);
    if (IUnitObject* target = mRole->mLockTarget().Get()) mRole->Turn2Target(target);
  } else if (mRole->mAtkPress || casts) {
    // While striking or casting, the role walks just in these animations; in others the input
    // moves nothing.
    if ((casts && animator.isSkillWind()) || animator.isCarryIdle() || animator.isCarryWalk() ||
        animator.isLiftIdle() || animator.isLiftWalk() || animator.isBackSkill())
      NormalMove();
  } else if (animator.isRunAttack()) {
    // Leaving a running attack changes the animations on both layers and takes no step in this
    // frame.
    animator.ForcePlayAction("Empty", true, false, AnimatorComponent::kUpperLayer);
    animator.ForcePlayAction("FightRun", false, false, AnimatorComponent::kBodyLayer);
  } else {
    NormalMove();
  }
}

bool RoleControlManager::IsArcher() const {
  return mRole->mIsArrow && !mRole->ChangeResource;
}

bool RoleControlManager::IsInAir() const {
  return mRole->MoveComponent && mRole->MoveComponent->mIsFly;
}

// The two pairs are not added: with a key held, the joystick is ignored. Both at rest give a zero
// pair.
Vector2 RoleControlManager::PairOf(const Vector4& input) {
  return Vector2(input) != Vector2(0) ? Vector2(input) : Vector2(input.z, input.w);
}

Vector2 RoleControlManager::Reversed(const Vector2& pair) const {
  return mDirectionRevert ? -pair : pair;
}

// Counts from the left, as DirectionOf expects: (0, -1) gives 90, (1, 0) gives 180 and (0, 1)
// gives 270. A zero pair would give 180, the same as right, so callers that may have one test for
// it first.
float RoleControlManager::DegreeOf(const Vector2& pair) {
  return glm::degrees(std::atan2(pair.y, pair.x)) + 180;
}

bool RoleControlManager::LockMove() const {
  PATCHABLE(this);
  return mLockMove;
}

void RoleControlManager::SetLockMove(bool value) {
  PATCHABLE(this, value);
  mLockMove = value;
}

bool RoleControlManager::ClientControl() const {
  PATCHABLE(this);
  return mUnControlIndex >= mUnControlCount;
}

bool RoleControlManager::ClientUnRodate() const {
  PATCHABLE(this);
  return mUnRotateIndex >= mUnRotateCount;
}

void RoleControlManager::StopRoleControl() {
  PATCHABLE(this);
}

}  // namespace game
