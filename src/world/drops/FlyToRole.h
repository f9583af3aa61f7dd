#pragma once

#include "engine/core/Value.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"
#include "world/drops/IRecyclable.h"

namespace game {

class ItemPickUp;

// Flies its object up to a corner of the screen, and from there to a target.
class FlyToRole : public Component, public IRecyclable {
 public:
  bool bDestroyObject = false;  // on arrival; with UseRecycle its drop is picked up and parked

  READABLE Transform* target() const;
  void Settarget(Transform* value);
  void SetUseRecycle(bool value) override;
  READABLE bool UseRecycle() const override;
  void ReStart() override;

  void DelayCall();
  void OnDelayCall(const ValueList& args);  // prepares a flight
  void OnRelease();

  void OnCreated() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static constexpr int kRising = 1, kHoming = 2, kArrived = 3;

  HIDDEN bool AimAtScreen();
  HIDDEN void PlaySound();
  HIDDEN bool Approach(const Vector3& point);
  HIDDEN void Arrive();

  // Flights take turns in their side, their sound and their effect.
  static inline int split = 0;
  static inline float time_sound = 1;
  static inline float mLastFlytoRoleEffectTime = 0;

  float moveSpeed = 0;
  Ref<Transform> self;
  Ref<Transform> mTarget;
  Vector3 mOffset{0};
  bool bRun = false;
  float acceleration = 5;
  int mStep = 0;
  Vector3 targetPos{0};  // the corner of the screen, in the world
  float direct = 0;      // its place across the screen
  float delayTime = 1;
  float mCurrentTime = 0;  // when the flight was prepared
  bool mPlayedSound = false;
  bool mRecycle = false;
  Vector3 randomV{0};  // a drift, in each step
  Ref<ItemPickUp> mOwner;
};

}  // namespace game
