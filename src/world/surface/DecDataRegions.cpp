/*
 * Registers each region with DecDataManager as it is created, so that the manager can test
 * positions against the region's box collider.
 */
#include "world/surface/DecDataRegions.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "world/surface/DecDataManager.h"

namespace game {

BoxCollider* DecDataNone::GetCollider() const {
  PATCHABLE(this);
  return mCollider.Get();
}

void DecDataNone::OnCreated() {
  PATCHABLE(this);
  // May find none; the manager then passes over the region when it looks up a position.
  mCollider = GetSceneObject().Get<BoxCollider>();
  DecDataManager::Instance().AddDecDataNone(this);
}

BoxCollider* DecDataGrid::GetCollider() const {
  PATCHABLE(this);
  return mCollider.Get();
}

void DecDataGrid::OnCreated() {
  PATCHABLE(this);
  mCollider = GetSceneObject().Get<BoxCollider>();
  DecDataManager::Instance().AddDecDataGrid(this);
}

}  // namespace game
