/*
 * Flies a drop in two legs, first to a point near the top of the screen and then to its target.
 * OnDelayCall draws the random values of a flight and sets its first step, and OnFrame moves it on
 * from rising to homing to arrived. Arrive then destroys the object or hands it to its ItemPickUp
 * for reuse. Static fields shared by the flights alternate their sides and space out sounds and
 * effects.
 */
#include "world/drops/FlyToRole.h"

#include "app/settings/PlayerPrefsManager.h"
#include "audio/GameSoundManager.h"
#include "audio/WwiseAudioManager.h"
#include "engine/core/math/Random.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "resources/ResourcesDefine.h"
#include "skills/effects/EffectManager.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"
#include "world/drops/ItemPickUp.h"

namespace game {

void FlyToRole::OnCreated() {
  PATCHABLE(this);
  // Null when the object has no ItemPickUp, in which case Arrive destroys it even with recycling.
  mOwner = GetSceneObject().Get<ItemPickUp>();
}

Transform* FlyToRole::target() const {
  PATCHABLE(this);
  return mTarget.Get();
}

void FlyToRole::Settarget(Transform* value) {
  PATCHABLE(this, value);
  mTarget = value;
}

void FlyToRole::SetUseRecycle(bool value) {
  PATCHABLE(this, value);
  mRecycle = value;
}

bool FlyToRole::UseRecycle() const {
  PATCHABLE(this);
  return mRecycle;
}

void FlyToRole::OnFirstFrame() {
  PATCHABLE(this);
  self = &GetTransform();
  DelayCall();
}

void FlyToRole::ReStart() {
  PATCHABLE(this);
  DelayCall();
}

void FlyToRole::DelayCall() {
  PATCHABLE(this);
  OnDelayCall({});
}

void FlyToRole::OnDelayCall(const ValueList& args) {
  PATCHABLE(this, args);
  randomV = {Random::Range(-0.1f, 0.1f), 0, Random::Range(-0.1f, 0.1f)};
  acceleration = Random::Range(7.0f, 10.0f);
  moveSpeed = Random::Range(6.5f, 9.1f);
  bRun = true;
  // With split at 0 a flight goes to 0.1, near the left edge, and sets split to 1. The next goes
  // to 0.9, near the right edge, and sets it back to 0.
  direct = split != 0 ? 0.9f : 0.1f;
  split = split == 0;
  if (AimAtScreen()) {
    mStep = kRising;
  } else if (bDestroyObject) {
    GetSceneObject().Destroy();
  }
  mCurrentTime = float(Time::Game());
  // The random wait of up to 1.5 seconds keeps drops prepared together from leaving together.
  delayTime = Random::Range(0.0f, 1.5f);
}

void FlyToRole::OnRelease() {
  PATCHABLE(this);
  if (bDestroyObject) GetSceneObject().Destroy();
}

// False without a camera.
bool FlyToRole::AimAtScreen() {
  constexpr float kNearTop = 0.9f, kDepth = 3;
  const Camera* camera = CameraNow();
  // Viewport places run from 0 to 1, so 0.9 lies near the top edge, and the point is 3 units in
  // front of the camera.
  if (camera) targetPos = camera->ViewportToWorld({direct, kNearTop, kDepth});
  return camera;
}

void FlyToRole::OnFrame() {
  PATCHABLE(this);
  constexpr float kHomingSpeed = 3;
  if (!bRun || Time::Game() < mCurrentTime + delayTime) return;
  if (!mPlayedSound) PlaySound();

  if (!mTarget) {
    // A flight that is not to destroy its object waits here until it gets a target.
    if (!bDestroyObject) return;
    if (!mRecycle) return GetSceneObject().Destroy();
    SetEnabled(false);
    // Deactivating the object stops its timer, so a drop must be reported now.
    mOwner ? mOwner->OnBattleOver({}) : GetSceneObject().SetActive(false);
  } else if (mStep == kRising) {
    // The point is worked out again in each frame because the camera may have moved.
    AimAtScreen();
    if (!Approach(targetPos)) return;
    mStep = kHoming;
    // The speed gathered while rising is dropped, and homing speeds up again from 3.
    moveSpeed = kHomingSpeed;
  } else if (mStep == kHoming) {
    if (Approach(mTarget->Position())) mStep = kArrived;
  } else if (mStep == kArrived) {
    Arrive();
  }
}

void FlyToRole::PlaySound() {
  constexpr int kPickUpSound = 90400091;
  // The count starts at 1, so the first flight sounds at once. Flights that are still silent all
  // add to it: with four of them, about a quarter of a second passes before the next sound.
  if (time_sound >= 1) {
    GameSoundManager::Instance->PlayAudio(kPickUpSound, GetTransform().Position(), false, {});
    WwiseAudioManager::Instance->PlayAudio(kPickUpSound, &GetTransform(), false, {});
    mPlayedSound = true;
    time_sound = 0;
  }
  time_sound += float(Time::Delta());
}

// One frame's way; whether it is there.
bool FlyToRole::Approach(const Vector3& point) {
  constexpr float kNear = 0.5f;
  auto seconds = float(Time::Delta());
  Vector3 aim = point + mOffset, at = GetTransform().Position();
  // Speed grows before the step is taken. At speed 3, acceleration 7.5 and a frame of 0.02
  // seconds, the speed becomes 3.15 and the step 0.063. The drift is added per frame and does not
  // depend on the time passed.
  moveSpeed += acceleration * seconds;
  at += Normalized(aim - at) * moveSpeed * seconds + randomV;
  GetTransform().SetPosition(at);
  return glm::distance(at, aim) < kNear;
}

void FlyToRole::Arrive() {
  constexpr float kSecondsBetweenEffects = 0.5f;
  moveSpeed = 0;
  if (!bDestroyObject) return;
  if (mRecycle && mOwner) {
    // Disabling comes first, so that the flight is over before the pick-up parks the object.
    SetEnabled(false);
    mOwner->OnBattleOver({});
  } else {
    GetSceneObject().Destroy();
  }

  auto now = float(Time::SinceStart());
  auto* unit = mTarget ? mTarget->GetSceneObject().Get<IUnitObject>() : nullptr;
  // The last time is shared, so drops arriving within half a second of an effect show none of
  // their own.
  if (!unit || now - mLastFlytoRoleEffectTime <= kSecondsBetweenEffects) return;
  bool high = PlayerPrefsManager::Instance->GameOptions_DefaultQuality() == GameDefine::GameQuality::High;
  EffectManager::Instance->PlayCSEffect(
      unit, ResourcesDefine::GetCommonEffectPath() + (high ? "E_Common_shiqu" : "E_Common_shiqu_Low"));
  mLastFlytoRoleEffectTime = now;
}

void FlyToRole::OnDisabled() {
  PATCHABLE(this);
  mCurrentTime = 0;
  // Enabling the component again does not resume the flight; ReStart has to prepare a new one.
  bRun = false;
}

}  // namespace game
