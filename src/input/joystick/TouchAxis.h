#pragma once

#include "engine/core/Object.h"
#include "engine/core/math/Curve.h"

namespace engine {
class CharacterController;
class Transform;
}  // namespace engine

namespace game {

// One direction of a joystick: makes the value that the game reads of the thumb's offset, from -1 to 1.
class TouchAxis : public Object {
 public:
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
  enum class ActionOn { Down, Press };
  enum class DirectAction { Rotate, Translate };

  HIDDEN explicit TouchAxis(const std::string& axisName) : name(axisName), keyAxis(axisName) {}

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

  // The axis may turn or move an object itself, by its speed, around or along one of the object's directions.
  Ref<Transform> directTransform;
  std::string targetTag;  // finds the object when there is none
  DirectAction directAction = DirectAction::Rotate;
  Vector3 directAxis{0, 1, 0};
  ActionOn actionOn = ActionOn::Press;
  bool isLockinJump = false;  // in the air it goes on as it left the ground
  float gravity = 0;
  float stabilizeSpeed = 0;  // degrees a second by which a released object turns back

  float axisValue = 0, axisSpeedValue = 0, lastAxisValue = 0;
  State axisState = State::None;

  HIDDEN void Init();
  HIDDEN CharacterController* Body() const;
  HIDDEN bool IsInAir() const;
  HIDDEN void Act();
  HIDDEN void Fall();
  HIDDEN void Update(float raw, bool dragged);
  HIDDEN void Reset();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void LinkTarget();
  HIDDEN void Stabilize();

  HIDDEN Quaternion mStartRotation = kNoRotation;
  HIDDEN Vector3 mLastMove{0};
};

}  // namespace game
