/*
 * Feeds an animator's inverse kinematics with a point to look at and a pose for the right hand.
 * OnFirstFrame finds the animator and hooks OnAnimatorIK into it. OnFrame then moves targetPos
 * towards the head target, and OnAnimatorIK hands the current targetPos and the hand pose over
 * whenever the animator asks.
 */
#include "actions/aim/IKControl.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace game {

// This runs at each enabling, so the look starts from this point again every time.
void IKControl::OnEnabled() {
  PATCHABLE(this);
  targetPos = {-0.0293f, 100.347f, -0.00543f};  // the look comes down from the sky
}

void IKControl::OnFirstFrame() {
  PATCHABLE(this);
  animator = GetSceneObject().Get<Animator>();
  // The hook is set once, on the first frame, so an animator added to the object later is not
  // served.
  if (animator) animator->onInverseKinematics += Delegate<void()>(this, &IKControl::OnAnimatorIK);
}

void IKControl::OnFrame() {
  PATCHABLE(this);
  if (!animator || !enableIK || !headTargetObj) return;
  // At moveSpeed 4 a frame of 0.02 seconds covers 0.08 of the remaining way. The upper limit keeps
  // a frame longer than 0.25 seconds from overshooting the target.
  float share = std::clamp(float(Time::Delta()) * moveSpeed, 0.f, 1.f);
  targetPos = glm::mix(targetPos, headTargetObj->GetTransform().Position(), share);
}

void IKControl::OnAnimatorIK() {
  PATCHABLE(this);
  // The animator calls this through the delegate and not through the component's own frame
  // methods, so it checks for itself whether the component is running.
  if (!IsRunning() || !animator || !enableIK) return;
  if (headTargetObj) animator->lookAt = {targetPos, weight, bodyWeight, headWeight};
  // The fixed pose is written first and replaced below when there is an object to hold on to.
  // Unlike the look, the hand is set even when neither target exists.
  animator->rightHand = {handIKPos, FromEuler(handIKEuler), 1, 1};
  if (handTargetObj) {
    animator->rightHand.position = handTargetObj->GetTransform().Position();
    animator->rightHand.rotation = handTargetObj->GetTransform().Rotation();
  }
}

}  // namespace game
