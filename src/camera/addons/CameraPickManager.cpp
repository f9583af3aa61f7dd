/*
 * Keeps the hidden units in a map, so that a unit is shown again only if it was hidden here.
 */
#include "camera/addons/CameraPickManager.h"

#include "engine/core/Lookup.h"
#include "units/base/IUnitObject.h"

namespace game {

void CameraPickManager::OnEnter(int objID, IUnitObject* obj) {
  PATCHABLE(objID, obj);
  // A number that is already held makes emplace fail, so a second entry doesn't hide the unit
  // twice.
  if (obj && sUnitRefObjDic.emplace(objID, obj).second) obj->ShowModel(false, HiddenBy::Camera);
}

void CameraPickManager::OnExit(int objID) {
  PATCHABLE(objID);
  Ref<IUnitObject>* unit = Lookup(sUnitRefObjDic, objID);
  if (!unit || !*unit) return;
  (*unit)->ShowModel(true, HiddenBy::Camera);
  sUnitRefObjDic.erase(objID);
}

void CameraPickManager::Clear() {
  PATCHABLE();
  // The map is empty before the first ShowModel, so a call back into this class can't upset the
  // loop.
  for (auto& [id, unit] : std::exchange(sUnitRefObjDic, {}))
    if (unit) unit->ShowModel(true, HiddenBy::Camera);
}

}  // namespace game
