#pragma once

#include "engine/scene/Component.h"

namespace game {

// Flies its object in an arc, at an even speed over the ground. The last frame may overshoot.
class IParabola : public Component {
 public:
  using ParabolaEnd = Delegate<void()>;

  ParabolaEnd ParabolaEndEvent;  // called once, and then forgotten
  float RotateXAxis = 0;         // above 0, it pitches from this many degrees up to as many down
  float ForwardSpeed = 0;        // a second
  float HeightYAxis = 0;         // half-way, above the straight line

  void Fly(const Vector3& start, const Vector3& stop);
  float GetAngleToStop(const Vector3& startPos,
                       const Vector3& stopPos) const;  // the heading, above -180 and up to 180
  void SetNextStep();
  void UpdateArrow();
  bool IsArrived() const;

  void OnFrame() override;
  void OnDisabled() override;  // a parked effect forgets its flight

 private:
  OPEN_TO_SCRIPTS;

  Vector3 mStartPos{0}, mStopPos{0}, mCurrentPos{0};
  float mAngleToStop = 0;
  float mStartHeight = 0, mStopHeight = 0;
  bool mFlying = false;
  float mTotalDistance = 0, mCurDistance = 0;  // over the ground
  Vector3 mCurRotation{0};
};

}  // namespace game
