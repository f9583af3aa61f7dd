/*
 * Breaks off a role's automatic path on contact, and announces when the wall goes, so that
 * AirWalkRoleCollision can end a contact with it.
 */
#include "world/walls/AirWallCollision.h"

#include "app/events/RaiseEvent.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "units/kinds/RoleObject.h"

namespace game {

void AirWallCollision::OnContactBegan(Collider& other) {
  PATCHABLE(this, other);
  OnContactStays(other);
}

void AirWallCollision::OnContactStays(Collider& other) {
  PATCHABLE(this, other);
  // The collider may sit on a child of the role. Other objects, and roles that aren't finding a
  // path, are left alone.
  auto* role = other.GetSceneObject().GetInParents<RoleObject>();
  if (!role || !role->IsFindingPath()) return;
  role->SetPosition(role->Position());
  RaiseEvent("BreakAutoPath");
}

void AirWallCollision::OnDisabled() {
  PATCHABLE(this);
  AnnounceRemoval();
}

void AirWallCollision::OnDestroyed() {
  PATCHABLE(this);
  AnnounceRemoval();
}

void AirWallCollision::AnnounceRemoval() {
  RaiseEvent("RemoveCollistion", GetTransform().InstanceNumber());
}

}  // namespace game
