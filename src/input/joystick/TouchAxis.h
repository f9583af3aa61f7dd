#pragma once

#include "engine/Description.h"
#include "engine/core/Curve.h"
#include "net/values/ObjID.h"

namespace game {

// One direction of a joystick: makes the value that the game reads of the thumb's offset, from -1 to 1.
struct TouchAxis {
  enum class State {
    None,
    Down,
    Press,
    Up,
    DownUp,
    DownDown,
    DownLeft,
    DownRight,
    PressUp,
    PressDown,
    PressLeft,
    PressRight
  };
  enum class ValueMethod { Classical, Curve };

  std::string name;
  std::string keyAxis;  // of the keyboard, which may stand in for a finger
  bool enable = true, invertedAxis = false;
  float speed = 15;
  ValueMethod valueMethod = ValueMethod::Classical;
  float deadValue = 0.1f;  // of the classical method
  Curve curveValue;
  bool isEnertia = false;  // the value follows the thumb slowly
  float inertia = 0, inertiaThreshold = 0.08f;
  bool isValueOverTime = false;  // it grows while the thumb is off the centre
  float overTimeStep = 1, maxOverTimeValue = 1;
  float axisThreshold = 0.5f;  // beyond which a direction counts as pressed

  float axisValue = 0, axisSpeedValue = 0, lastAxisValue = 0;
  State axisState = State::None;

  HIDDEN void Update(float raw, bool dragged);
  HIDDEN void Reset();
};

}  // namespace game
