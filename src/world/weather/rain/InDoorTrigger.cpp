#include "world/weather/rain/InDoorTrigger.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "units/kinds/RoleObject.h"
#include "world/weather/BoxRain.h"

namespace game {

void InDoorTrigger::OnTriggerEntered(Collider& other) {
  PATCHABLE(this, other);
  constexpr float kPushOut = 7.5f;
  auto* role = other.GetSceneObject().Get<RoleObject>();
  if (role) mVisitor = &other;
  if (!role || role->mInDoor) return;
  role->mInDoor = true;
  if (!BoxRain::Instance) return;

  // The rain doesn't follow a role that is indoors, so it stays where it is pushed.
  Vector3 middle =
      GetTransform().Position() + (dynamic_cast<BoxCollider*>(&other) ? other.Center() : Vector3(0));
  Vector3 outwards = Normalized((role->Position() - middle) * Vector3(1, 0, 1));
  Transform& rain = BoxRain::Instance->GetTransform();
  rain.SetPosition(rain.Position() + outwards * kPushOut);
}

void InDoorTrigger::OnTriggerLeft(Collider& other) {
  PATCHABLE(this, other);
  auto* role = other.GetSceneObject().Get<RoleObject>();
  if (!role) return;
  role->mInDoor = false;
  mVisitor = nullptr;
}

// A role that walks a path has its collider off, and so leaves without a call.
void InDoorTrigger::OnPhysicsStep() {
  PATCHABLE(this);
  if (!mVisitor || mVisitor->IsRunning()) return;
  Collider* volume = GetSceneObject().Get<Collider>();
  Vector3 middle = mVisitor->GetTransform().PointToWorld(mVisitor->Center());
  if (!volume || !volume->GetBounds().Contains(middle)) OnTriggerLeft(*mVisitor);
}

}  // namespace game
