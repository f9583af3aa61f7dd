/*
 * Moves a unit's head point with its head bone while certain animator states play. Entry finds the
 * unit and the bone, updates place the point above the bone, and the exits of the first two
 * controllers reset it. The flight controller does the same for the label and also moves the
 * lock-on marker with the spine bone. Its two bones, the marker and the marker's offset are kept
 * in fields between the calls, so entry has to come before update and exit.
 */
#include "actions/behaviours/HeadPointBehaviours.h"

#include "engine/scene/SceneObject.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

constexpr float kAboveHead = 0.5f, kAboveMovingHead = 0.6f, kAboveFirstFlight = 2.5f;

}  // namespace

void HeadBehaviour::FindHead(Animator& animator) {
  FindUnit(animator);
  // A bone once found is kept for later entries; one that wasn't found is searched for again next
  // time.
  if (UnitObject && !HeadBip)
    HeadBip = GameDefine::GetModelPoint(animator.GetTransform(), GameDefine::ModelPoint_Bip001_Head);
}

void HeadBehaviour::HoldAboveHead(float height, bool sidewaysToo) {
  if (!HeadBip || !UnitObject || !UnitObject->HeadPoint) return;
  const Vector3& head = HeadBip->LocalPosition();
  // With the head at (0.1, 1.6, 0.3) and a height of 0.5 the point goes to (0, 2.1, 0); with
  // sidewaysToo and 0.6 it goes to (0.1, 2.2, 0.3).
  UnitObject->HeadPoint->SetLocalPosition((sidewaysToo ? head : Vector3(0, head.y, 0)) + kUp * height);
}

void HeadPointController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindHead(animator);
}

void HeadPointController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  HoldAboveHead(kAboveHead);
}

void HeadPointController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  ResetHeadPoint();
}

void HUDXYZController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindHead(animator);
}

void HUDXYZController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  HoldAboveHead(kAboveMovingHead, true);
}

void HUDXYZController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  ResetHeadPoint();
}

void AttackHeadPointController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  // Forgetting the bone makes FindHead search again on every entry, so a bone from an earlier
  // model isn't kept.
  HeadBip = nullptr;
  FindHead(animator);
}

void AttackHeadPointController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  HoldAboveHead(kAboveHead);
}

void GetFlyHeadPointController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  if (!UnitObject) return;
  FindMarker(TargetEffect, TargetOffset);
  // For the own role TargetBip isn't looked up here, and HoldMarkerAtChest does nothing while it
  // is null.
  if (!IsOwnRole())
    TargetBip = GameDefine::GetModelPoint(animator.GetTransform(), GameDefine::ModelPoint_Bip001_Spine2);
  // Runs only while no bone is known, so normally on the first flight. The label starts 2.5 above
  // the head, and the first update brings it down to 0.5.
  if (!HeadBip) {
    FindHead(animator);
    HoldAboveHead(kAboveFirstFlight);
  }
  HoldMarkerAtChest();
}

void GetFlyHeadPointController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  HoldAboveHead(kAboveHead);
  HoldMarkerAtChest();
}

void GetFlyHeadPointController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  // Back to the height stored on entry, centred on the unit.
  if (TargetEffect && UnitObject) TargetEffect->GetTransform().SetLocalPosition({0, TargetOffset.y, 0});
}

void GetFlyHeadPointController::HoldMarkerAtChest() {
  if (TargetEffect && TargetBip && UnitObject)
    TargetEffect->GetTransform().SetLocalPosition({0, TargetBip->LocalPosition().y, 0});
}

}  // namespace game
