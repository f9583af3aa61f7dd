/*
 * Pulls the body with a force that grows with its distance from a center, while the center glides
 * towards the point frame by frame.
 */
#include "render/motion/Wobbler.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"

namespace game {

void Wobbler::OnFirstFrame() {
  PATCHABLE(this);
  if (point) centerPos = point->Position();
}

void Wobbler::OnPhysicsStep() {
  PATCHABLE(this);
  if (!rig || !bActive) return;
  Vector3 force = (centerPos - GetTransform().Position()) * hardness;
  // With the defaults the limit is reached 0.05 metres from the center.
  rig->AddForce(glm::length(force) > maxForce ? Normalized(force) * maxForce : force);
}

void Wobbler::OnFrame() {
  PATCHABLE(this);
  if (point)
    centerPos =
        glm::mix(centerPos, point->Position(), std::clamp(float(Time::Delta()) * moveSpeed, 0.f, 1.f));
}

}  // namespace game
