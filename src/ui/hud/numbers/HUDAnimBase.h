#pragma once

#include "engine/scene/Component.h"

namespace engine {
class CanvasGroup;
class RectTransform;
class Transform;
}  // namespace engine

namespace game {

class HUDImageNumber;

enum class HUDAnimType : int { NONE, SCALE, MOVE, ROLE_INFO_MOVE, ALPHA, PIN, SEQFLOAT };

// One of the few small animations that together move a floating number. The number keeps to the spot of the
// world at which it appeared; offsets are pixels of the screen. They are reused, through the manager's cache.
class HUDAnimBase : public Object {
 public:
  Vector3 screenoffset{0};
  Vector3 userOffset{0};  // in a stack

  READABLE HUDAnimType Type() const;
  READABLE float Delay() const;
  void SetDelay(float value);
  READABLE bool Running() const;

  virtual void Init(RectTransform* rect, Transform* worldPos, CanvasGroup* group, HUDAnimType type,
                    HUDImageNumber* owner);
  virtual void UnInit();
  virtual void Start();
  virtual void Stop();
  virtual void Reset();
  virtual void OnUpdate();
  virtual void ForceOffsetPos(const Vector3& pos);

  Vector3 WorldToSceenPos() const;
  Vector3 ScreenToWorldPos(const Vector2& point) const;  // on the numbers' root
  Vector3 GetWorldPos() const;

  // Zero without a camera.
  HIDDEN static Vector3 OnScreen(const Vector3& world);
  // Puts a number at a screen point, and returns where that is in the numbers' root.
  HIDDEN static Vector2 Place(RectTransform& number, const Vector2& screen);

 protected:
  OPEN_TO_SCRIPTS;

  // Counts this frame; true once the delay is over, or with `fromItsEnd` as soon as it is reached.
  HIDDEN bool Advance(bool fromItsEnd);
  // Adds this frame's progress towards `change`, stops at the end, and returns the value with the sign of
  // `change`.
  HIDDEN float Progress(float change, float speed, float seconds);

  Ref<RectTransform> mRect;
  Vector3 mWorldPos{0};
  Ref<CanvasGroup> mCanvasGroup;
  float mTempTime = 0;  // since the start
  float mAdder = 0;
  bool mRunning = false;
  float mDelay = 0;
  HUDAnimType mType = HUDAnimType::NONE;
  float mDurationTime = 0;  // since the delay
  Ref<HUDImageNumber> mOwner;
  Vector3 mOriginoreWorldPos{0};
};

}  // namespace game
