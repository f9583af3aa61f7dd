/*
 * Turns a thumb's raw offset into axisValue and a per-frame axisSpeedValue, and can apply the
 * latter to a linked object. Init records the rotation to return to, Update refreshes the values,
 * and Act and Fall move or turn the object with them.
 */
#include "input/joystick/TouchAxis.h"

#include "engine/physics/CharacterController.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "input/joystick/TouchControls.h"

namespace game {

void TouchAxis::Update(float raw, bool dragged) {
  constexpr float kSteeringFloor = 0.1f;
  const bool steers = name == TouchControls::kAcross || name == TouchControls::kAlong;
  const float seconds = float(Time::Delta());
  LinkTarget();
  // axisValue is still that of the previous update here, so turning back starts one update after
  // it reaches zero.
  if (stabilizeSpeed > 0 && axisValue == 0 && directTransform) Stabilize();
  if (invertedAxis) raw = -raw;
  if (isValueOverTime && raw != 0) {
    // Only the direction of raw counts here, not its size: a step of 1 adds 1 a second however far
    // the thumb is.
    axisValue += std::copysign(overTimeStep, raw) * seconds;
    const float size = std::min(std::max(std::abs(axisValue), steers ? kSteeringFloor : 0), maxOverTimeValue);
    axisValue = axisValue >= 0 ? size : -size;
  }
  if (!enable) {
    axisValue = axisSpeedValue = 0;
    return;
  }
  // The classical method stretches what lies beyond the dead zone to the full range: with 0.1, a
  // raw 0.55 gives 0.5 and 0.05 gives 0. deadValue has to stay below 1.
  raw = valueMethod == ValueMethod::Curve
            ? curveValue.Evaluate(raw)
            : glm::sign(raw) * std::max(std::abs(raw) - deadValue, 0.0f) / (1 - deadValue);
  if (isEnertia) {
    // An inertia of 4 closes a quarter of the gap per update: from 0 towards 1 it gives 0.25, then
    // 0.4375.
    axisValue += (raw - axisValue) / (inertia > 0 ? inertia : 1);
    if (std::abs(axisValue) < inertiaThreshold && !dragged) axisValue = 0;
  } else if (!isValueOverTime || raw == 0) {
    axisValue = raw;
  }
  axisSpeedValue = axisValue * speed * seconds;
}

void TouchAxis::Reset() {
  lastAxisValue = 0;
  // With inertia, a larger value survives so that later updates can let it fade.
  if (!isEnertia || std::abs(axisValue) < inertiaThreshold) axisValue = axisSpeedValue = 0;
}

void TouchAxis::Init() {
  LinkTarget();
  if (directTransform) mStartRotation = directTransform->LocalRotation();
}

void TouchAxis::LinkTarget() {
  if (targetTag.empty() || (directTransform && directTransform->GetSceneObject().IsActive())) return;
  if (SceneObject* target = SceneObject::FindWithTag(targetTag)) directTransform = &target->GetTransform();
}

void TouchAxis::Stabilize() {
  const Quaternion now = directTransform->LocalRotation();
  // A quaternion and its negative are the same rotation, hence the abs; the min keeps rounding
  // from pushing acos out of its range.
  const float left = 2 * std::acos(std::min(std::abs(glm::dot(now, mStartRotation)), 1.0f));
  const float step = glm::radians(stabilizeSpeed) * float(Time::Delta());
  // The last step lands exactly on the start, which also avoids dividing by a zero angle.
  directTransform->SetLocalRotation(step < left ? glm::slerp(now, mStartRotation, step / left)
                                                : mStartRotation);
}

CharacterController* TouchAxis::Body() const {
  return directTransform ? directTransform->GetSceneObject().Get<CharacterController>() : nullptr;
}

bool TouchAxis::IsInAir() const {
  return Body() && !Body()->IsGrounded();
}

void TouchAxis::Act() {
  using enum State;
  const bool crossed =
      axisState == DownUp || axisState == DownDown || axisState == DownLeft || axisState == DownRight;
  const bool locked = isLockinJump && IsInAir();
  if (!directTransform || !(locked || (axisValue != 0 && (actionOn == ActionOn::Press || crossed)))) return;
  if (directAction == DirectAction::Rotate)
    return directTransform->SetLocalRotation(directTransform->LocalRotation() *
                                             glm::angleAxis(glm::radians(axisSpeedValue), directAxis));
  // While locked in the air, the last move made on the ground repeats, even with the thumb at the
  // centre.
  if (!locked) mLastMove = directTransform->Rotation() * directAxis * axisSpeedValue;
  if (!Body()) return directTransform->SetPosition(directTransform->Position() + mLastMove);
  Body()->Move(mLastMove);
}

void TouchAxis::Fall() {
  if (gravity != 0 && Body()) Body()->Move({0, -gravity * float(Time::Delta()), 0});
}

}  // namespace game
