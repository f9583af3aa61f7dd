#include "input/joystick/TouchAxis.h"

#include "engine/scene/Time.h"
#include "input/joystick/TouchControls.h"
#include "input/role_control/RoleControlManager.h"

namespace game {

void TouchAxis::Update(float raw, bool dragged) {
  constexpr float kSteeringFloor = 0.1f;
  const bool steers = name == TouchControls::kAcross || name == TouchControls::kAlong;
  const float seconds = float(Time::Delta());
  if (invertedAxis) raw = -raw;
  if (isValueOverTime && raw != 0) {
    axisValue += std::copysign(overTimeStep, raw) * seconds;
    const float size = std::min(std::max(std::abs(axisValue), steers ? kSteeringFloor : 0), maxOverTimeValue);
    axisValue = axisValue >= 0 ? size : -size;
  }
  if (!enable) {
    axisValue = axisSpeedValue = 0;
    return;
  }
  raw = valueMethod == ValueMethod::Curve
            ? curveValue.Evaluate(raw)
            : glm::sign(raw) * std::max(std::abs(raw) - deadValue, 0.0f) / (1 - deadValue);
  if (isEnertia) {
    axisValue += (raw - axisValue) / std::max(inertia, 1.0f);
    if (std::abs(axisValue) < inertiaThreshold && !dragged) axisValue = 0;
  } else if (!isValueOverTime || raw == 0) {
    axisValue = raw;
  }
  axisSpeedValue = axisValue * speed * seconds;
  // A thumb that passes through the middle doesn't stop the role.
  if (!steers || !RoleControlManager::Instance) return;
  if (!RoleControlManager::Instance->mIsPress) {
    lastAxisValue = 0;
  } else if (axisValue == 0) {
    axisValue = lastAxisValue;
  } else {
    lastAxisValue = axisValue;
  }
}

void TouchAxis::Reset() {
  if (!isEnertia || std::abs(axisValue) < inertiaThreshold) axisValue = axisSpeedValue = 0;
}

}  // namespace game
