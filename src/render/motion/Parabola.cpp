/*
 * Starts with a velocity chosen to reach the target in the given time, then adds gravity in each
 * physics step.
 */
#include "render/motion/Parabola.h"

#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"

namespace game {

void Parabola::OnFirstFrame() {
  PATCHABLE(this);
  mTrans = &GetTransform();
  mTrans->SetPosition(pointA);
  // With 3 seconds and a g of -5, the upward part gains 7.5, which gravity uses up after 1.5
  // seconds.
  speed = (pointB - pointA) / time - kUp * (g * time / 2);
  Gravity = Vector3(0);
}

void Parabola::OnPhysicsStep() {
  PATCHABLE(this);
  auto step = float(Time::PhysicsStep());
  dTime += step;
  Gravity.y = g * dTime;
  mTrans->SetPosition(mTrans->Position() + mTrans->Rotation() * (speed + Gravity) * step);
}

void Parabola::OnFrame() {
  PATCHABLE(this);
  Vector3 at = mTrans->Position();
  const bool falls = speed.y + Gravity.y < 0;
  if (glm::distance(at, pointB) <= stopDistance || (falls && at.y <= pointB.y)) SetEnabled(false);
}

}  // namespace game
