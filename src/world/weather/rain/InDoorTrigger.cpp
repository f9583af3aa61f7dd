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
  if (auto* role = other.GetSceneObject().Get<RoleObject>()) role->mInDoor = false;
}

}  // namespace game
