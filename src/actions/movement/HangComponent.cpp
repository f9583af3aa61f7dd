/*
 * Keeps a unit in the hanging state between StartHang and StopHang. StartHang ends a jump,
 * switches the controller off and starts a repeating timer, which plays a random climbing action
 * at each tick. StopHang undoes this and puts the unit on the ground near its climbing position.
 * UnitObject must be set before both, and Clear is for letting go of the unit without the
 * climb-off.
 */
#include "actions/movement/HangComponent.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/timing/TimerManager.h"
#include "camera/CameraManager.h"
#include "engine/core/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "ui/hud/HUD.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kHangActionSeconds = 5;
constexpr int kHangActions = 3;

}  // namespace

void HangComponent::Initialize() {
  PATCHABLE(this);
  mMoveComponent = GetSceneObject().Get<MoveComponent>();
  mAnimaComponent = GetSceneObject().GetInChildren<AnimatorComponent>();
}

std::string HangComponent::TimerKey() const {
  // The identity gives each unit its own timer. The key is built anew at each use, so
  // HangRandomTimeID must not change while the timer runs, or it won't be found again.
  return HangRandomTimeID + UnitObject->Ident().ToString();
}

void HangComponent::StartHang() {
  PATCHABLE(this);
  IUnitObject& unit = *UnitObject;
  // Its end would end the hanging, too.
  if (mMoveComponent && mMoveComponent->mIsFly) mMoveComponent->StopJump();
  unit.SetmMoveType(GameDefine::MoveType::HANG);
  if (mMoveComponent) mMoveComponent->SetCharacterEnabled(false);
  mAnimaComponent = unit.AnimatorComponent;  // its model may have changed
  if (mAnimaComponent) mAnimaComponent->PlayClimbTree();
  TimerManager::Instance->AddRepeatTimer(TimerKey(), kHangActionSeconds, -1,
                                         {this, &HangComponent::OnHangRandomAction});
  if (unit.HudComponent) unit.HudComponent->SetHangState(true);
}

void HangComponent::OnHangRandomAction(const ValueList& args) {
  PATCHABLE(this, args);
  // Without an animator each tick would be idle, so the timer removes itself.
  if (!mAnimaComponent) return TimerManager::Instance->RemoveTimer(TimerKey());
  // The bounds passed are 1 and 4: the upper one is left out, for actions 1 to 3.
  mAnimaComponent->RandomClimbAction(Random::Range(1, kHangActions + 1));
}

void HangComponent::StopHang() {
  PATCHABLE(this);
  IUnitObject& unit = *UnitObject;
  TimerManager::Instance->RemoveTimer(TimerKey(), true);
  unit.SetmMoveType(GameDefine::MoveType::NONE);
  if (unit.AsRole()) CameraManager::Instance->SetHang(false);
  unit.StopFeetEffect();
  unit.ShowSpeakUI(false, "", -1);
  if (mMoveComponent) mMoveComponent->SetCharacterEnabled(true);
  unit.OnLocation(NearestGround(unit.mClimbingPos), unit.mClimbingAngle);
  if (mAnimaComponent) mAnimaComponent->PlayClimbOffTree();
  if (unit.HudComponent) unit.HudComponent->SetHangState(false);
}

void HangComponent::Clear() {
  PATCHABLE(this);
  if (UnitObject) {
    // Must run before UnitObject is dropped, since the key needs it. The manager is tested for a
    // Clear that comes after its end.
    if (TimerManager::Instance) TimerManager::Instance->RemoveTimer(TimerKey(), true);
    UnitObject->SetmMoveType(GameDefine::MoveType::NONE);
  }
  mMoveComponent = nullptr;
  UnitObject = nullptr;
}

}  // namespace game
