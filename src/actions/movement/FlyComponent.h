#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"
#include "resources/LoadRequest.h"

namespace engine {
class Tween;
}

namespace game {

class AnimatorComponent;
class IUnitObject;
class MoveComponent;

// Carries a player in one arc to where the server sends it: it gets ready, rises to a raised middle point and
// comes down. Its MoveComponent rests meanwhile.
class FlyComponent : public Component {
 public:
  Ref<MoveComponent> mMoveComponent;
  Ref<AnimatorComponent> mAnimaComponent;
  Ref<IUnitObject> UnitObject;
  Ref<SceneObject> flyEffect;
  Vector3 mEndPostion{0}, mStartPosition{0};
  float mDurtionTime = 0;
  bool mLastCollistion = false;           // whether the controller was on at the take-off
  Nullable<std::vector<Vector3>> points;  // start, middle and end
  float mMoveSpeed = 0;
  bool mStartFly = false;  // in the air
  float maxHeight = -1000;
  bool mOnceSetDown = true;  // is past the top
  Ref<Tween> mTween;
  bool mReadyFly = false;  // waits for the end of its ready pose
  float mStartTime = 0;
  bool IsJumpUp = false;                // in the rising half
  float mSpeed = 1, mLastSpeed = 4.5f;  // for scripts

  void Initialize();
  void StartFly(const Vector3& dest, float moveSpeed);
  void MakeTimeAndPoints();
  Vector3 GetMiddlePoint(const Vector3& start, const Vector3& end) const;
  void UpdateFly();
  void FlyUp();
  void OnQuickRunLoopEffLoadComplete(SceneObject* go);
  void OnJumpEnd1();  // at the top
  void OnJumpEnd2();  // on the ground
  void StopFly();
  void Clear();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void EndTween();
  HIDDEN void EndEffect();

  HIDDEN LoadRequest mEffectLoad;
};

}  // namespace game
