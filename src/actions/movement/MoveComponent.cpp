/*
 * Prepares a unit for walking, relocates it at once and drops its walk or path. Initialize needs
 * UnitObject; it resets the walk, binds the path handlers and finds or adds the controller. The
 * segment and its waypoints are kept here, but the moving flags belong to the unit, so without one
 * they read false and setting them does nothing. OnLocation and the gravity event set the position
 * directly, without a walk.
 */
#include "actions/movement/MoveComponent.h"

#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/scene/SceneObject.h"
#include "input/role_control/RoleControlManager.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/local/LocalUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

float MoveComponent::mSpeed() const {
  PATCHABLE(this);
  return _speed;
}

void MoveComponent::SetmSpeed(float value) {
  PATCHABLE(this, value);
  _speed = value;
}

void MoveComponent::ChangeMoveSpeed(float speed) {
  PATCHABLE(this, speed);
  SetmSpeed(speed);
}

float MoveComponent::mLastSpeed() const {
  PATCHABLE(this);
  return _lastSpeed;
}

void MoveComponent::SetmLastSpeed(float value) {
  PATCHABLE(this, value);
  _lastSpeed = value;
}

bool MoveComponent::IsMoving() const {
  PATCHABLE(this);
  return UnitObject && UnitObject->IsMoving();
}

void MoveComponent::SetIsMoving(bool value) {
  PATCHABLE(this, value);
  if (UnitObject) UnitObject->SetIsMoving(value);
}

bool MoveComponent::IsAnimatorMoving() const {
  PATCHABLE(this);
  return UnitObject && UnitObject->IsAnimatorMoving;
}

void MoveComponent::SetIsAnimatorMoving(bool value) {
  PATCHABLE(this, value);
  if (UnitObject) UnitObject->IsAnimatorMoving = value;
}

CharacterController* MoveComponent::CharacterCtrl() const {
  PATCHABLE(this);
  return mCharacterCtrl.Get();
}

// A unit without a controller counts as disabled.
bool MoveComponent::CharacterEnabled() const {
  PATCHABLE(this);
  return mCharacterCtrl && mCharacterCtrl->Enabled();
}

void MoveComponent::SetCharacterEnabled(bool value) {
  PATCHABLE(this, value);
  if (!mCharacterCtrl) return;
  mCharacterCtrl->SetEnabled(value);
  // The own role's air-walk collision is the opposite of the controller: on while that is off.
  // Without a controller neither is changed.
  if (RoleObject* role = OwnRole()) role->EnableAirWalkRoleCollision(!value);
}

void MoveComponent::SetStepOffset(float offset) {
  PATCHABLE(this, offset);
  if (mCharacterCtrl) mCharacterCtrl->stepOffset = offset;
}

RoleObject* MoveComponent::OwnRole() const {
  return UnitObject ? UnitObject->AsRole() : nullptr;
}

Ref<AnimatorComponent> MoveComponent::Animation() const {
  return UnitObject ? UnitObject->AnimatorComponent : nullptr;
}

void MoveComponent::Initialize() {
  PATCHABLE(this);
  if (initController) return;
  ResetWalk();
  pathNextPointListener = {this, &MoveComponent::FindingPathNextPointListener};
  pathEndListener = {this, &MoveComponent::FindingPathEndListener};
  pathInterruptedListener = {this, &MoveComponent::FindingPathInterruptedListener};
  SetUpController();
  // Drops what an earlier subscription left, so that one gravity event isn't handled twice.
  mSubscriptions.Clear();
  if (UnitObject->IsRoleOrPlayer())
    mSubscriptions.Event(ClientEventDefine::SceneApplayGravity, {this, &MoveComponent::OnApplayGravity});
  initController = true;
  ClearPathPoint();
}

// Of the jump's fields only time and the queued motions are reset here. The lists must still
// exist, as they are emptied and not created.
void MoveComponent::ResetWalk() {
  _speed = 1;
  _lastSpeed = 4.5f;
  start = target = step = normalStep = Vector3(0);
  distance = moveDistance = time = 0;
  pieceDistance = 1;
  stopDistance = 0.5f;
  gravity = -30;
  mCFlag = kCollidedNowhere;
  mFindingPathMoveData = nullptr;
  mFindingPaths.clear();
  mMotionList.clear();
  DropWaypoints();
}

void MoveComponent::SetUpController() {
  IUnitObject& unit = *UnitObject;
  const bool isClientSide = dynamic_cast<LocalUnitObject*>(&unit);
  mCharacterCtrl = GetSceneObject().Get<CharacterController>();
  // Other kinds of unit use a controller only if their scene object already has one.
  if (!mCharacterCtrl && (unit.IsRoleOrPlayer() || isClientSide))
    mCharacterCtrl = &GetSceneObject().Add<CharacterController>();
  if (!mCharacterCtrl) return;

  CharacterController& controller = *mCharacterCtrl;
  controller.SetRadius(unit.AsRole() ? 0.1f : 0.25f);
  controller.SetHeight(1.52f);
  // Half the height is 0.76, so the capsule reaches from 0.01 to 1.53 above the unit's origin.
  controller.SetCenter({0, 0.77f, 0});
  controller.stepOffset = 0.7f;
  // 0.011 for the own role and 0.0275 for others, so the skin stays thin against either radius.
  controller.skinWidth = controller.Radius() * 0.11f;
  controller.minMoveDistance = 0;
  controller.onHit = {this, &MoveComponent::OnControllerColliderHit};
  if (isClientSide) controller.SetEnabled(false);
}

void MoveComponent::Clear() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  // Both calls concern the own role alone, and OwnRole needs UnitObject, so this comes before that
  // is dropped.
  if (OwnRole()) {
    RemoveRiseTimers();
    LeavePath();
  }
  if (mCharacterCtrl) SceneObject::DestroyNow(*mCharacterCtrl);
  UnitObject = nullptr;
  pathInterruptedListener = nullptr;
  pathEndListener = nullptr;
  pathNextPointListener = nullptr;
  // Empties the lists, so it has to come before they are dropped.
  ResetWalk();
  mMovePosList.Drop();
  mFindingPaths.Drop();
  mMotionList.Drop();
}

void MoveComponent::OnUpdate() {
  PATCHABLE(this);
}

void MoveComponent::OnLocation(const Vector3& target, float orient) {
  PATCHABLE(this, target, orient);
  IUnitObject& unit = *UnitObject;
  const Vector3 place = OnGround(target);
  if (unit.AsRole()) {
    RoleControlManager::Instance->mRolePrePos = place;
    CameraManager::Instance->SetDefault();
    // Comes before the position is set, so wherever the jump ends, the role ends up at the new
    // place.
    if (mIsFly) StopJump();
  }
  // The old goal would otherwise outlive the relocation.
  this->target = place;
  // The angle comes in radians: 1.5708 becomes a yaw of 90 degrees. The target rotation and the
  // current one are set alike, so no turn is left to make.
  unit.SettargetRotation(FromEuler({0, glm::degrees(orient), 0}));
  unit.SetRotation(unit.targetRotation());
  unit.SetPosition(place);
}

void MoveComponent::OnApplayGravity(const Value& o) {
  PATCHABLE(this, o);
  if (!o.AsBool() || !UnitObject) return;
  IUnitObject& unit = *UnitObject;
  Vector3 place = unit.Position();
  if (unit.AsRole()) return unit.SetPosition(NearestGround(place));
  using Unit = IUnitObject;
  constexpr int kElsewhere = Unit::IsHeld | Unit::Sits | Unit::Climbs | Unit::Hangs | Unit::Flies;
  // The place of such a player is given by what holds or carries him, or by his flight, so the
  // ground must not pull him down.
  if (mIsFly || unit.Occupations() & kElsewhere) return;
  constexpr float kAboveFeet = 1;
  if (IsMoving()) place.y = MirrorOf(unit).GetDestY();  // his last steps may have had no ground yet
  unit.SetPosition(OnGround(place, kAboveFeet));
}

void MoveComponent::EndWalkAt(const Vector3& place) {
  // The walk can only get shorter: with 10 to go from start, a place 6 away makes it 6, and one 12
  // away leaves it at 10.
  distance = std::min(distance, GameTools::Distance2D(start, place));
}

void MoveComponent::ClearPath(bool invoke) {
  PATCHABLE(this, invoke);
  if (!UnitObject) return;
  // With the goal at the unit's own position, the dropped segment has nothing left to aim at.
  target = UnitObject->Position();
  DropWaypoints();
  if (UnitObject->IsFindingPath()) {
    UnitObject->SetIsFindingPath(false);
    mFindingPaths.clear();
  }
  // Callers that pass false clear the path without telling the listener.
  if (invoke) moveListener(false);
}

void MoveComponent::ClearPathPoint() {
  PATCHABLE(this);
  DropWaypoints();
}

void MoveComponent::DropWaypoints() {
  mMovePosList.clear();
  // Goes back together with the list, since an index kept from a longer walk could lie past the
  // end of the next one.
  mCurMovePosIndex = 1;
}

}  // namespace game
