/*
 * Carries an object along an arc. Fly records the two ends and the heading, OnFrame then advances
 * the flight by one step a frame, and once the ground distance is covered ParabolaEndEvent is
 * called. RotateXAxis should be set before Fly, which takes the first pitch from it.
 */
#include "skills/effects/IParabola.h"

#include "engine/core/math/Motion.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"

namespace game {

void IParabola::Fly(const Vector3& start, const Vector3& stop) {
  PATCHABLE(this, start, stop);
  mCurrentPos = mStartPos = start;
  mStopPos = stop;
  mAngleToStop = GetAngleToStop(start, stop);
  mStartHeight = start.y;
  mStopHeight = stop.y;
  mCurDistance = 0;
  mTotalDistance = glm::length(motion::Level(stop - start));
  const Vector3 angles = GetTransform().Angles();
  mCurRotation = {RotateXAxis > 0 ? -RotateXAxis : angles.x, mAngleToStop, angles.z};
  GetTransform().SetPosition(start);
  GetTransform().SetAngles(mCurRotation);
  mFlying = true;
}

float IParabola::GetAngleToStop(const Vector3& startPos, const Vector3& stopPos) const {
  PATCHABLE(this, startPos, stopPos);
  const Vector3 way = stopPos - startPos;
  // Keeps the result above -180, since atan2 can give -180 for a negative zero. Equal points give
  // 0.
  if (way.x == 0) return way.z < 0 ? 180 : 0;
  return glm::degrees(std::atan2(way.x, way.z));
}

void IParabola::SetNextStep() {
  PATCHABLE(this);
  const float step = ForwardSpeed * float(Time::Delta()), heading = glm::radians(mAngleToStop);
  mCurDistance += step;
  // With no ground to cover the share would divide by zero, so it jumps to the end, and
  // UpdateArrow finishes the flight in the same frame.
  if (mTotalDistance == 0) return GetTransform().SetPosition(mCurrentPos = mStopPos);

  const float share = mCurDistance / mTotalDistance;
  mCurrentPos.x += std::sin(heading) * step;
  mCurrentPos.z += std::cos(heading) * step;
  // A straight line plus a parabola that is zero at both ends. From height 0 to 4 with HeightYAxis
  // 2, half-way gives 2 + 4 * 2 * 0.5 * 0.5 = 4.
  mCurrentPos.y = mStartHeight + share * (mStopHeight - mStartHeight) + 4 * HeightYAxis * share * (1 - share);
  GetTransform().SetPosition(mCurrentPos);
  if (RotateXAxis <= 0) return;
  mCurRotation.x = (2 * share - 1) * RotateXAxis;
  GetTransform().SetAngles(mCurRotation);
}

void IParabola::UpdateArrow() {
  PATCHABLE(this);
  SetNextStep();
  if (mCurDistance < mTotalDistance) return;
  // Cleared before the call, so that a Fly made by the callback stays in force.
  mFlying = false;
  std::exchange(ParabolaEndEvent, nullptr)();  // which may begin another flight, with an end of its own
}

bool IParabola::IsArrived() const {
  PATCHABLE(this);
  return mTotalDistance <= mCurDistance;
}

void IParabola::OnFrame() {
  PATCHABLE(this);
  if (mFlying) UpdateArrow();
}

void IParabola::OnDisabled() {
  PATCHABLE(this);
  mFlying = false;
  ParabolaEndEvent = nullptr;
}

}  // namespace game
