#pragma once

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {
class Tween;
}

namespace game {

class FightCurveComponent;
class IUnitObject;

// What an NPC does without a clip: it shakes when its will is broken, and its corpse flies off in an arc.
class ScriptAnimCompnent : public Component {
 public:
  Ref<IUnitObject> UnitObject;

  Vector3 mVec{0};  // a shake's strength
  float mTime = 0;  // and its seconds
  int mNum = 1, mIndex = 0;
  bool mShaking = false;

  float ForwardSpeed = 0;
  float HeightYAxis = 0;  // of the arc above the straight line
  Vector3 mStartPos{0}, mCurrentPos{0};
  float mAngleToStop = 0;  // the heading, in degrees
  float mStartHeight = 0, mStopHeight = 0;
  bool mFlying = false;
  float mTotalDistance = 0, mCurDistance = 0;  // over the ground
  Ref<FightCurveComponent> mCurveComponent;
  float mCurveTime = 0, mCurveSpeed = 0, mRealSpeed = 0;
  float mLow2HighOffset = 0;  // by which a flight up ends earlier, and one down later

  void Init();
  void PlayAbilityAnimation(int index);  // 0 begins the shakes
  void PlayAbilitySound();
  void PlayDeadMotion(const Vector3& start, const Vector3& stop, float speed);
  void Fly(const Vector3& start, const Vector3& stop);
  void OnUpdate();
  void Clear();
  void OnAfterFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Reset();
  HIDDEN void NoteThrow();
  HIDDEN void OnShaken();

  HIDDEN Ref<Tween> mShake;
  HIDDEN std::optional<Vector3> mThrownTo;  // the model's place in this frame of the shake
};

}  // namespace game
