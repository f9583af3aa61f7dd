#include "features/dungeons/copies/DoorChecker.h"

#include "session/mirror/GameSceneObj.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void DoorChecker::Stop() {
  PATCHABLE(this);
  CheckerBase::Stop();
  mOpenDic.clear();
}

bool DoorChecker::IsOpen(int64_t id) {
  PATCHABLE(this, id);
  auto found = mOpenDic.find(id);
  return found != mOpenDic.end() && found->second;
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
  return data && data->QueryPropInt("GroupID") < 1 ? UnitObjectManager::Role() : nullptr;
}

}  // namespace game
