/*
 * Sums the running shakes each frame into an offset, a turn and a UI offset, and writes the first
 * two to the camera's jolt matrix. Shake only queues an entry; OnFrame advances the swing counts,
 * drops what has finished, applies the sum and then calls back. Disabling cancels everything,
 * which also resets the jolt.
 */
#include "engine/cutscene/CameraShaker.h"

#include <glm/gtc/matrix_transform.hpp>
#include <numbers>

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {

void CameraShaker::Shake(int shakes, const Vector3& amount, const Vector3& rotation, float distance,
                         float speed, float decay, float uiShare, bool inGameTime, Delegate<void()> onDone,
                         bool pingPong) {
  // At a speed of 0 the swing count would never grow, so the wanted count becomes 0 and the shake
  // ends, with its callback, on the next frame.
  mShakes.push_back({speed > 0 ? shakes : 0, amount * distance, rotation * distance, speed,
                     std::clamp(decay, 0.0f, 1.0f), uiShare, inGameTime, pingPong, std::move(onDone)});
}

void CameraShaker::Cancel() {
  mShakes.clear();
  Apply();
}

void CameraShaker::OnEnabled() {
  Instance = this;
}

void CameraShaker::OnDisabled() {
  Cancel();
}

void CameraShaker::OnFrame() {
  if (mShakes.empty()) return;
  // Callbacks are gathered and run last, because one that calls Shake would change mShakes during
  // the loop.
  Delegate<void()> done;
  for (Running& shake : mShakes) {
    // One swing is 2π radians, so a speed of 20 makes about 3.18 swings a second.
    shake.swings +=
        (shake.inGameTime ? Time::Delta() : Time::UnscaledDelta()) * shake.speed / (2 * std::numbers::pi);
    if (shake.swings >= shake.shakes) done += shake.onDone;
  }
  std::erase_if(mShakes, [](const Running& shake) { return shake.swings >= shake.shakes; });
  Apply();
  done();
}

void CameraShaker::Apply() {
  mOffset = mTurn = Vector3(0);
  mUiOffset = Vector2(0);
  for (const Running& shake : mShakes) {
    double angle = 2 * std::numbers::pi * shake.swings;
    // To one side, the swing rises from 0 to 1 at its half and falls back to 0, so it joins the
    // next without a jump.
    double swing = shake.pingPong ? std::sin(angle) : (1 - std::cos(angle)) / 2;
    // The loss comes in steps, once per whole swing: with a decay of 0.25 the third swing has
    // 0.75² = 0.5625 of the strength.
    auto strength = float(swing * std::pow(1 - shake.decay, std::floor(shake.swings)));
    mOffset += shake.amount * strength;
    mTurn += shake.rotation * strength;
    mUiOffset += Vector2(shake.amount) * strength * shake.uiShare;
  }
  if (Camera* camera = GetSceneObject().Get<Camera>())
    camera->jolt = glm::translate(glm::mat4_cast(glm::inverse(FromEuler(mTurn))), -mOffset);
}

}  // namespace engine
