/*
 * Leads an aim solver's point after a target and fades the solver's weight in and out.
 * OnFirstFrame seeds the state, then OnAfterFrame runs a fixed chain: notice a change of target,
 * damp the weight, blend towards the target, smooth the turn, keep a least distance, turn the
 * role. The steps pass their result on through ik->aimPoint, so their order matters. At weight 0
 * the chain stops early, and neither the point nor the role moves.
 */
#include "actions/aim/ArrowAimController.h"

#include "engine/core/math/Motion.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

// Damping only comes ever closer to its end, so without this the weight might never become exactly
// 0 or 1, and the early return in OnAfterFrame would not be taken.
constexpr float kWeightSnap = 0.001f;  // this near to an end, a weight has reached it

// Borrows the vector damping for a single number by using the x axis alone. The speed goes in and
// comes back changed, so each damped value needs a speed variable of its own that lasts from frame
// to frame.
float DampedWeight(float from, float to, float& speed, float settleTime, float seconds) {
  Vector3 velocity(speed, 0, 0);
  float weight = motion::Damped({from, 0, 0}, {to, 0, 0}, velocity, settleTime, seconds).x;
  speed = velocity.x;
  return weight;
}

}  // namespace

// The offset turns with the root, so the pivot stays at the same place on the model. It is worked
// out afresh at each call and therefore follows a root that has just been turned.
Vector3 IKScript::ArrowAimController::pivot() const {
  PATCHABLE(this);
  const Transform& root = ik->GetTransform();
  return root.Position() + root.Rotation() * pivotOffsetFromRoot;
}

// Blend and turn start from where the solver already points, so the first frame does not jump.
void IKScript::ArrowAimController::OnFirstFrame() {
  PATCHABLE(this);
  if (!ik) return;
  lastPosition = ik->aimPoint;
  dir = ik->aimPoint - pivot();
  // From here on this class steers the solver through aimPoint, not through the solver's own
  // target.
  ik->target = nullptr;
}

void IKScript::ArrowAimController::OnAfterFrame() {
  PATCHABLE(this);
  if (!ik) return;
  const float seconds = float(Time::Delta());
  // This has to come before the blend, which needs the start point and the zero switchWeight set
  // there.
  if (target != lastTarget) NoticeNewTarget();

  // Without a target the wanted weight is 0, whatever the weight field says.
  ik->weight = DampedWeight(ik->weight, target ? weight : 0, weightV, weightSmoothTime, seconds);
  if (ik->weight >= 1 - kWeightSnap) ik->weight = 1;
  if (ik->weight <= kWeightSnap) ik->weight = 0;
  // A solver that has faded out costs nothing more in this frame, and switchWeight waits too.
  if (ik->weight == 0) return;

  switchWeight = DampedWeight(switchWeight, 1, switchWeightV, targetSwitchSmoothTime, seconds);
  if (switchWeight >= 1 - kWeightSnap) switchWeight = 1;
  // At switchWeight 0.25, a blend from x = 0 to x = 4 stands at x = 1. When the target is gone the
  // last point stays, so the aim fades out in place.
  if (target) ik->aimPoint = glm::mix(lastPosition, target->Position() + offset, switchWeight);

  TurnSmoothly(seconds);
  Vector3 aim = ik->aimPoint - pivot();
  // A point too near the pivot is pushed out along the same direction: at 0.4 away with
  // minDistance 1 it moves to 1 away, while one at 5 stays.
  ik->aimPoint = pivot() + Normalized(aim) * std::max(glm::length(aim), minDistance);
  // This comes after the last change to the aim point, and before the axis below, which reads the
  // root's rotation as the turn leaves it.
  TurnRole();
  // The direction is given in the root's space, turned into the world and then into the bone's
  // space, where the solver's axis lives.
  if (useAnimatedAimDirection && ik->bone)
    ik->axis = glm::inverse(ik->bone->Rotation()) * (ik->GetTransform().Rotation() * animatedAimDirection);
}

// A target counts as first when there was none just before, so this happens again after each gap.
// The aim then starts at the target itself instead of sweeping over from an old point. A change
// from one target to another starts at the present aim point, and so does the loss of a target.
void IKScript::ArrowAimController::NoticeNewTarget() {
  bool isFirstTarget = !lastTarget && target;
  lastPosition = isFirstTarget ? target->Position() : ik->aimPoint;
  dir = lastPosition - pivot();
  if (isFirstTarget) ik->aimPoint = lastPosition + offset;
  switchWeight = 0;
  // Set last, because the test for a first target above needs the old value.
  lastTarget = target;
}

// Keeps dir as its memory between frames and moves it towards the wanted direction, then writes
// the aim point from it.
void IKScript::ArrowAimController::TurnSmoothly(float seconds) {
  Vector3 wanted = ik->aimPoint - pivot();
  // When the switch has changed since the last call, dir may be out of date, so it starts again at
  // the wanted direction. With the default values this also happens on the first call.
  if (std::exchange(lastSmoothTowardsTarget, smoothTurnTowardsTarget) != smoothTurnTowardsTarget)
    dir = wanted;
  if (!smoothTurnTowardsTarget) return;
  // A frame of 0.02 seconds at slerpSpeed 3 passes 0.06.
  dir = motion::Arc(dir, wanted, seconds * slerpSpeed);
  // This goes on from the result of the line before, so both movements add up within one frame.
  dir = motion::Swung(dir, wanted, seconds * maxRadiansDelta, seconds * maxMagnitudeDelta);
  ik->aimPoint = pivot() + dir;
}

void IKScript::ArrowAimController::TurnRole() {
  float cone = glm::mix(180.f, maxRootAngle, ik->weight);
  // No heading lies outside a cone of 180 degrees to each side.
  if (cone >= 180) return;
  const Transform& root = ik->GetTransform();
  // In the root's own axes straight ahead is +z, so the heading is 0 in front and positive towards
  // +x.
  Vector3 aim = glm::inverse(root.Rotation()) * (ik->aimPoint - pivot());
  float heading = glm::degrees(std::atan2(aim.x, aim.z));
  // Only the part beyond the cone is turned: with a cone of 45, a heading of 60 gives 15, -60
  // gives -15 and 30 gives 0.
  float excess = heading > cone ? heading - cone : heading < -cone ? heading + cone : 0;
  // Afresh each time: a pooled model changes its unit.
  UnitObject = root.Parent() ? root.Parent()->GetSceneObject().Get<IUnitObject>() : nullptr;
  // Units that are not a role keep their rotation and may aim outside the cone.
  if (UnitObject && UnitObject->AsRole())
    UnitObject->SetRotation(root.Rotation() * FromEuler({0, excess, 0}));
}

}  // namespace game
