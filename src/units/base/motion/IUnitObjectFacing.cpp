/*
 * Turns units, either at once or over several frames. A gradual turn stores its goal in
 * mtargetRotation and sets mRotate to 0. After that Rotate or CarrierRotate has to be called
 * repeatedly, and each call brings the unit nearer until mRotate reaches mRotateFrame. Joystick
 * directions are read relative to the camera and do nothing without one.
 */
#include "camera/CameraManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kSharePerFrame = 0.2f;  // of a gradual turn

Quaternion YawRotation(float radians) {
  return glm::angleAxis(radians, kUp);
}

// atan2 counts from +x towards +z, but yaw counts from +z towards +x, hence the subtraction from a
// quarter turn: (0, 0, 1) gives 0 and (1, 0, 0) gives half pi. Height plays no part.
float YawOf(const Vector3& direction) {
  return glm::half_pi<float>() - std::atan2(direction.z, direction.x);
}

void Face(IUnitObject& unit, const Vector3& point) {
  // The goal is set along with the rotation, or a gradual turn still running would pull the unit
  // back to its old goal.
  unit.mtargetRotation = YawRotation(YawOf(point - unit.Position()));
  unit.SetRotation(unit.mtargetRotation);
}

// Where the joystick points in the world; nothing without a camera.
std::optional<Quaternion> SeenFromCamera(float x, float z) {
  if (!CameraNow()) return std::nullopt;
  // Here atan2 takes x first, so a stick pushed straight up, (0, 1), adds nothing to the camera's
  // yaw. With the camera at 90 degrees, a stick pushed right, (1, 0), gives 180.
  return YawRotation(glm::radians(ToEuler(CameraManager::Instance->OwnView()).y) + std::atan2(x, z));
}

}  // namespace

void IUnitObject::RotateAroundY(float orient, bool immediately) {
  PATCHABLE(this, orient, immediately);
  mClimbingAngle = orient;
  mtargetRotation = YawRotation(orient);
  if (immediately) {
    SetRotation(mtargetRotation);
  } else {
    // Restarts the frame count; the turning itself is left to later steps.
    mRotate = 0;
  }
}

void IUnitObject::Rotate() {
  PATCHABLE(this);
  StepTurn(mRotate < mRotateFrame ? Time::ShareOfWay(kSharePerFrame) : 1);
}

// The share grows with the vehicle's reported speed but is held between the usual share and 1. A
// product of 1.4 is cut to 1, so a long frame can't carry the turn past its goal.
void IUnitObject::CarrierRotate() {
  PATCHABLE(this);
  // A slow vehicle's turn would end before it has followed its driver's bend.
  StepTurn(std::clamp(CarrierTurnSpeed() * float(Time::Delta()), Time::ShareOfWay(kSharePerFrame), 1.f));
}

void IUnitObject::StepTurn(float share) {
  if (mRotate < mRotateFrame) {
    SetRotation(glm::slerp(Rotation(), mtargetRotation, share));
    // The limit makes the counter land exactly on mRotateFrame, as the equality test below needs:
    // with a limit of 8, 7 plus 2 gives 8. Each step covers a share of the way still left, so the
    // final assignment is what closes the remaining gap.
    mRotate = std::min(mRotate + Time::UsualFramesPassed(), mRotateFrame);
  } else if (mRotate == mRotateFrame) {
    SetRotation(mtargetRotation);
  }
}

// A driver reports the turning speed of his vehicle with his own moves.
float IUnitObject::CarrierTurnSpeed() const {
  return mDataObject ? std::abs(mDataObject->GetRotateSpeed()) : 0;
}

void IUnitObject::Rotate(const Quaternion& q) {
  PATCHABLE(this, q);
  if (mTransform) mTransform->SetLocalRotation(q);
}

// Applies the rotation whole and at once, and leaves the goal unchanged.
void IUnitObject::RotateLerp(const Quaternion& q) {
  PATCHABLE(this, q);
  SetRotation(q);
}

void IUnitObject::Turn2Target(const Vector3& pos) {
  PATCHABLE(this, pos);
  Face(*this, pos);
}

void IUnitObject::Turn2Target(engine::Transform* t) {
  PATCHABLE(this, t);
  if (t) Face(*this, t->Position());
}

void IUnitObject::Turn2Target(IUnitObject* obj) {
  PATCHABLE(this, obj);
  if (obj && obj->mTransform) Face(*this, obj->Position());
}

void IUnitObject::CarrierTurn2Target(const Vector3& pos) {
  PATCHABLE(this, pos);
  const bool jumps = MoveComponent && MoveComponent->mIsFly;  // which is reported without that speed
  if (CarrierTurnSpeed() == 0 && !jumps) return;
  Vector3 way = pos - Position();
  // A point more than 90 degrees off the front is taken as driving backwards, and the vehicle
  // turns its back to it. Facing +z with the point at (0, 0, -5) from it, the way becomes (0, 0,
  // 5) and the yaw stays 0.
  bool reverses = AngleBetween(Rotation() * kForward, way) > 90;
  mtargetRotation = YawRotation(YawOf(reverses ? -way : way));
  mRotate = 0;
}

void IUnitObject::Turn2Forward(IUnitObject* obj) {
  PATCHABLE(this, obj);
  // Takes the direction opposite to the other unit's, wherever the two stand.
  if (obj && obj->mTransform) SetRotation(LookAlong(-obj->mTransform->Forward()));
}

void IUnitObject::RotationXZ(float x, float z) {
  PATCHABLE(this, x, z);
  std::optional<Quaternion> facing = SeenFromCamera(x, z);
  if (!facing) return;
  // The stick's own angle in degrees, without the camera's share.
  angel = glm::degrees(std::atan2(x, z));
  mtargetRotation = *facing;
  SetRotation(mtargetRotation);
}

// The unit itself doesn't turn; its lock object is moved to it and faces where the stick points.
void IUnitObject::JoyLockRotate(float x, float z) {
  PATCHABLE(this, x, z);
  std::optional<Quaternion> facing = SeenFromCamera(x, z);
  if (!facing || !mJoyLockGo) return;
  mJoyLockGo->GetTransform().SetPosition(Position());
  mJoyLockGo->GetTransform().SetRotation(*facing);
}

float IUnitObject::GetForwardAngle() const {
  PATCHABLE(this);
  // A carrier reports its actual rotation, other units their goal, so one halfway through a
  // gradual turn already gives its final angle.
  return glm::radians(ToEuler(mIsCarrier ? Rotation() : mtargetRotation).y);
}

void IUnitObject::SendRotate2Server(const Vector3& pos) {
  PATCHABLE(this, pos);
  GameCommand::RequstRoleCustomStop(Position(), YawOf(pos - Position()), 1);
}

// Values nearer to zero than 0.25 count as zero: 0.2 gives 0, 0.25 gives 1 and -0.3 gives -1.
int IUnitObject::Sign(double value) const {
  PATCHABLE(this, value);
  constexpr double kDeadZone = 0.25;
  return std::abs(value) < kDeadZone ? 0 : value > 0 ? 1 : -1;
}

}  // namespace game
