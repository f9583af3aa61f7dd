/*
 * Turns the contacts of a trigger into calls to CameraPickManager: a unit that enters is handed
 * over to be hidden, and one that leaves is given back by its instance number. Both ways find the
 * unit through UnitWithBody.
 */
#include "camera/addons/CameraCollision.h"

#include "camera/addons/CameraPickManager.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/RoleObject.h"

namespace game {

// The tag is read from the collider's own object, but the unit is sought on its parent. A collider
// without a parent or with another tag gives null.
static IUnitObject* UnitWithBody(const Collider& body) {
  Transform* holder = body.GetTransform().Parent();
  if (!holder) return nullptr;
  const std::string& tag = body.GetSceneObject().Tag();
  if (tag == "NPC") return holder->GetSceneObject().Get<NpcObject>();
  if (tag != "Player") return nullptr;
  IUnitObject* player = holder->GetSceneObject().Get<PlayerObject>();
  return player ? player : holder->GetSceneObject().Get<RoleObject>();
}

void CameraCollision::SetActive(bool flag) {
  PATCHABLE(this, flag);
  isActive = flag;
}

void CameraCollision::OnTriggerEntered(Collider& other) {
  PATCHABLE(this, other);
  IUnitObject* unit = isActive ? UnitWithBody(other) : nullptr;
  // An NPC that isn't visible by itself is passed over; players go in regardless.
  if (unit && (unit->SelfVisible() || !unit->AsNpc()))
    CameraPickManager::OnEnter(unit->InstanceNumber(), unit);
}

void CameraCollision::OnTriggerLeft(Collider& other) {
  PATCHABLE(this, other);
  if (IUnitObject* unit = UnitWithBody(other)) CameraPickManager::OnExit(unit->InstanceNumber());
}

// From now on it isn't told who leaves.
void CameraCollision::OnDisabled() {
  PATCHABLE(this);
  CameraPickManager::Clear();
}

}  // namespace game
