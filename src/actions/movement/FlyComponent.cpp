/*
 * Flies a unit along a two-part arc by tweens on its transform, with its character controller
 * switched off. StartFly stores the route and plays the ready pose; the rise begins with FlyUp,
 * which UpdateFly calls itself when the pose lasts too long. The end of the first tween starts the
 * second, and the end of that one runs StopFly, which puts the unit on the ground. UnitObject must
 * be set before StartFly.
 */
#include "actions/movement/FlyComponent.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/MoveComponent.h"
#include "engine/physics/Physics.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tweens.h"
#include "session/commands/GameCommand.h"
#include "skills/effects/EffectManager.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kLongestReadyPose = 2;  // for a clip that is cut off before its event
constexpr int kMostRaises = 6;

bool IsBlocked(const Vector3& from, const Vector3& to) {
  static const uint32_t kScenery = Layers::Mask({"Default", "Ground", "Build"});
  const Vector3 clearance = kUp * 0.1f;  // both ends are on the ground, which isn't in the way
  return Physics::CastLine(from + clearance, to + clearance, kScenery).has_value();
}

}  // namespace

void FlyComponent::Initialize() {
  PATCHABLE(this);
  mMoveComponent = GetSceneObject().Get<MoveComponent>();
  mAnimaComponent = GetSceneObject().GetInChildren<AnimatorComponent>();
}

void FlyComponent::StartFly(const Vector3& dest, float moveSpeed) {
  PATCHABLE(this, dest, moveSpeed);
  IUnitObject& unit = *UnitObject;
  mEndPostion = dest;
  unit.SetmMoveType(GameDefine::MoveType::FLY);
  mStartPosition = unit.Position();
  mMoveSpeed = moveSpeed;
  MakeTimeAndPoints();
  unit.Turn2Target(dest);
  mAnimaComponent = unit.AnimatorComponent;  // its model may have changed
  if (mAnimaComponent) mAnimaComponent->FlyReady();
  // A new order during the pose changes the route but keeps the first start time, so repeated
  // orders can't put off the timeout.
  if (!std::exchange(mReadyFly, true)) mStartTime = float(Time::Unscaled());
}

void FlyComponent::MakeTimeAndPoints() {
  PATCHABLE(this);
  mDurtionTime = glm::distance(mStartPosition, mEndPostion) / mMoveSpeed;
  // 20 units at speed 10 take 2 seconds, one for each half of the arc. Speed 0 gives infinity or
  // NaN, and an end equal to the start gives 0; these take 1 second instead.
  if (!std::isfinite(mDurtionTime) || mDurtionTime <= 0) mDurtionTime = 1;
  points = {mStartPosition, GetMiddlePoint(mStartPosition, mEndPostion), mEndPostion};
}

Vector3 FlyComponent::GetMiddlePoint(const Vector3& start, const Vector3& end) const {
  PATCHABLE(this, start, end);
  Vector3 middle = (start + end) / 2.f;
  if (!IsBlocked(start, end)) return middle + kUp;
  // Begins at the unraised midpoint and adds kUp until both legs are clear, at most six times.
  // After that the last point is used even if it is still blocked.
  for (int i = 0; i < kMostRaises && (IsBlocked(start, middle) || IsBlocked(end, middle)); ++i) middle += kUp;
  return middle;
}

void FlyComponent::UpdateFly() {
  PATCHABLE(this);
  if (!UnitObject) return;
  const bool flies = UnitObject->mMoveType() == GameDefine::MoveType::FLY;
  // The flight may have been stopped or finished by now; then only the flag is cleared.
  if (mReadyFly && Time::Unscaled() - mStartTime >= kLongestReadyPose) {
    if (flies && !mStartFly) FlyUp();
    mReadyFly = false;
  }
  if (!flies && !mStartFly) return;
  // The first frame without a new height counts as past the top: 3.0, 3.9, 3.9 starts the falling
  // clip at the third. Before the take-off mOnceSetDown is true, so the ready pose doesn't trigger
  // it.
  if (float height = UnitObject->Position().y; height > maxHeight) {
    maxHeight = height;
  } else if (!std::exchange(mOnceSetDown, true) && mAnimaComponent) {
    mAnimaComponent->PlayFlyDown(false);
  }
}

void FlyComponent::FlyUp() {
  PATCHABLE(this);
  if (!mAnimaComponent || !mMoveComponent || !UnitObject || !UnitObject->Transform()) return;
  // A second take-off in the air would store the controller as off, and StopFly would then leave
  // it off.
  if (points.size() < 3 || mStartFly) return;
  IsJumpUp = true;
  mLastCollistion = mMoveComponent->CharacterEnabled();
  mMoveComponent->SetCharacterEnabled(false);
  mAnimaComponent->PlayFlyUp();
  if (!UnitObject) return;
  mTween = &Tweens::Move(GetTransform(), points[1], mDurtionTime / 2)
                .SetEase(Ease::OutCirc)
                .OnComplete({this, &FlyComponent::OnJumpEnd1});
  mOnceSetDown = false;
  maxHeight = -1000;
  mStartFly = true;

  IUnitObject* unit = UnitObject.Get();
  auto parkLate = [](Ref<SceneObject> effect) { GiveToPool(effect); };
  EffectManager::Instance->PlayEffect(
      unit, unit, unit->Transform().Get(), unit->Position(), true, true,
      "Prefab/Effect/Common/E_Role_NinjaJump", true,
      mEffectLoad.Newest(this, &FlyComponent::OnQuickRunLoopEffLoadComplete, parkLate), 0, 3, 0, false, false,
      false, -1, false);
}

void FlyComponent::OnQuickRunLoopEffLoadComplete(SceneObject* go) {
  PATCHABLE(this, go);
  flyEffect = go;
}

void FlyComponent::OnJumpEnd1() {
  PATCHABLE(this);
  IsJumpUp = false;
  // OutCirc slows the rise to rest and InSine starts the descent from rest, so the speed has no
  // jump at the top.
  mTween = &Tweens::Move(GetTransform(), mEndPostion, mDurtionTime / 2)
                .SetEase(Ease::InSine)
                .OnComplete({this, &FlyComponent::OnJumpEnd2});
}

void FlyComponent::OnJumpEnd2() {
  PATCHABLE(this);
  StopFly();
}

void FlyComponent::StopFly() {
  PATCHABLE(this);
  EndTween();
  IsJumpUp = false;
  mOnceSetDown = true;  // also when it was stopped on its way up
  // A stop during the ready pose must leave the controller alone: mLastCollistion is then from an
  // earlier flight, or false if there was none.
  const bool hasTakenOff = std::exchange(mStartFly, false);
  if (!UnitObject) return EndEffect();
  IUnitObject& unit = *UnitObject;
  unit.SetmMoveType(GameDefine::MoveType::NONE);
  if (hasTakenOff && mMoveComponent) mMoveComponent->SetCharacterEnabled(mLastCollistion);
  unit.SetPosition(NearestGround(unit.Position()));
  if (mAnimaComponent) mAnimaComponent->PlayFlyEnd();
  // Comes after the move to the ground, so the server gets the place where the role stands and not
  // one in mid-air.
  if (unit.AsRole()) GameCommand::RequstRoleCustomStop(unit.Position(), unit.GetForwardAngle(), 1);
  EndEffect();
}

// Drops the flight where it is, with no landing clip and no report. UnitObject goes last because
// its move type is reset through it.
void FlyComponent::Clear() {
  PATCHABLE(this);
  EndTween();
  EndEffect();
  IsJumpUp = mStartFly = false;
  if (UnitObject) UnitObject->SetmMoveType(GameDefine::MoveType::NONE);
  mMoveComponent = nullptr;
  UnitObject = nullptr;
}

void FlyComponent::EndTween() {
  if (mTween) std::exchange(mTween, nullptr)->Kill();
}

void FlyComponent::EndEffect() {
  mEffectLoad.Cancel();
  GiveToPool(flyEffect);
}

}  // namespace game
