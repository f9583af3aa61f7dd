/*
 * Keeps the open state of each door by id and supplies the shared tests on frame and role. Derived
 * checkers measure the distance themselves and report it through SetOpen.
 */
#include "features/dungeons/copies/DoorChecker.h"

#include "engine/core/Lookup.h"
#include "session/mirror/GameSceneObj.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void DoorChecker::Stop() {
  PATCHABLE(this);
  CheckerBase::Stop();
  // Forgetting the doors lets the next arrival at any of them count afresh.
  mOpenDic.clear();
}

bool DoorChecker::IsOpen(int64_t id) {
  PATCHABLE(this, id);
  // A door never reported counts as closed.
  const bool* open = Lookup(mOpenDic, id);
  return open && *open;
}

bool DoorChecker::CheckNearCopyID(int64_t id) {
  PATCHABLE(this, id);
  return IsOpen(id);
}

void DoorChecker::SetOpen(int64_t id, bool val) {
  PATCHABLE(this, id, val);
  mOpenDic[id] = val;
}

bool DoorChecker::IsFrameToMeasure() {
  PATCHABLE();
  constexpr int kFramesPerMeasurement = 20;
  return EveryFrames(kFramesPerMeasurement);
}

RoleObject* DoorChecker::RoleOutsideGroups() {
  PATCHABLE();
  const GameSceneObj* data = UnitObjectManager::RoleData();
  // Null without role data or when GroupID is 1 or more, so callers skip their check.
  return data && data->QueryPropInt("GroupID") < 1 ? UnitObjectManager::Role() : nullptr;
}

}  // namespace game
