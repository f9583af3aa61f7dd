#pragma once

#include "engine/core/Delegate.h"
#include "engine/physics/Collider.h"

namespace engine {

// Where a move was stopped; several may come together.
enum CollisionFlags : int {
  kCollidedNowhere = 0,
  kCollidedSides = 1,
  kCollidedAbove = 2,
  kCollidedBelow = 4
};

struct ControllerHit {
  Ref<Collider> collider;
  Vector3 point;
  Vector3 normal;
  Vector3 moveDirection;
};

// Moves an upright capsule through the colliders of the solid layers: it slides along walls, and walks up
// steps and slopes. Its object's own colliders and other characters don't stop it.
class CharacterController : public CapsuleCollider {
 public:
  float stepOffset = 0.3f;  // the highest step that it takes
  float slopeLimit = 45;    // the steepest ground that it walks on, in degrees
  float skinWidth = 0.01f;  // the distance that it keeps from all colliders
  float minMoveDistance = 0;
  Delegate<void(const ControllerHit&)> onHit;  // at the end of a move, for each thing that was in its way

  // Moves the object as far as it can; there is no gravity but what `motion` has. Walking on level ground, a
  // slope or a step gives exactly kCollidedBelow. Does nothing while the controller isn't running.
  CollisionFlags Move(const Vector3& motion);
  // Walks and falls for this frame; the upright part of the velocity doesn't count.
  void SimpleMove(const Vector3& velocity);
  READABLE bool IsGrounded() const { return mFlags & kCollidedBelow; }  // after the last move

 private:
  void Measure(CollisionShape& shape, const Vector3& scale) const override;

  CollisionFlags mFlags = kCollidedNowhere;
  float mFallSpeed = 0;
};

}  // namespace engine
