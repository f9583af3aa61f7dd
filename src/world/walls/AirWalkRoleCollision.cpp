/*
 * Turns the contacts of a small probe into the role's IsInCollision flag. Beginning and ending
 * contacts set and clear it; a wall that is disabled or destroyed announces this by an event
 * instead, which is matched by the number of its transform.
 */
#include "world/walls/AirWalkRoleCollision.h"

#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/Layers.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void AirWalkRoleCollision::OnCreated() {
  PATCHABLE(this);
  constexpr float kSize = 0.2f, kRadius = 0.1f;
  SceneObject& probe = GetSceneObject();
  mCacheTransform = &GetTransform();
  if (auto* mesh = probe.Get<MeshRenderer>()) mesh->SetEnabled(false);
  mCacheTransform->SetLocalScale(Vector3(kSize));
  mCacheTransform->SetLocalPosition(kUp * kSize);
  probe.SetLayer(Layers::Number("AirWallCollision"));
  mBody = &probe.Add<RigidBody>();
  mBody->useGravity = false;
  if (auto* sphere = probe.Get<SphereCollider>()) sphere->SetRadius(kRadius);
  mSubscriptions.Event("RemoveCollistion", {this, &AirWalkRoleCollision::OnRemoveCollistion});
}

void AirWalkRoleCollision::OnDestroyed() {
  PATCHABLE(this);
  mSubscriptions.Clear();
}

// False without a role.
bool AirWalkRoleCollision::MarkRole(bool touching) {
  // Each change of contact puts the probe back at its parent's origin, even if there is no role
  // yet.
  GetTransform().SetLocalPosition(Vector3(0));
  // The role may not exist when the probe is created, so it is looked up on first need and again
  // if it is gone.
  if (!myRole) myRole = UnitObjectManager::Role();
  if (myRole) myRole->IsInCollision = touching;
  return bool(myRole);
}

void AirWalkRoleCollision::OnContactBegan(Collider& other) {
  PATCHABLE(this, other);
  if (MarkRole(true)) mInstaceID = other.GetTransform().InstanceNumber();
}

void AirWalkRoleCollision::OnContactEnded(Collider& other) {
  PATCHABLE(this, other);
  MarkRole(false);
}

void AirWalkRoleCollision::OnRemoveCollistion(const Value& arg) {
  PATCHABLE(this, arg);
  if (arg.AsInt() != mInstaceID) return;
  MarkRole(false);
  // A wall announces itself both when disabled and when destroyed; zero makes the second
  // announcement for it go unmatched.
  mInstaceID = 0;
}

}  // namespace game
