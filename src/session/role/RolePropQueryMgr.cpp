/*
 * Reads properties of the player's role by name, with a zero or empty value while there is no
 * role. The role's data object is looked up anew in each call and never kept, so a change of role
 * needs no reset here. The accessors from the table at the end pass a fixed name to the function
 * of their type and convert the value to their own result type.
 */
#include "session/role/RolePropQueryMgr.h"

#include "script/Patchable.h"
#include "session/mirror/GameSceneObj.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

Nullable<std::string> RolePropQueryMgr::CheckGetPropertyString(const std::string& propName) {
  PATCHABLE(propName);
  const IGameObj* role = UnitObjectManager::RoleData();
  return role ? role->QueryPropString(propName) : "";
}

int RolePropQueryMgr::CheckGetPropertyByte(const std::string& propName) {
  PATCHABLE(propName);
  const IGameObj* role = UnitObjectManager::RoleData();
  return role ? role->QueryPropByte(propName) : 0;
}

int RolePropQueryMgr::CheckGetPropertyInt(const std::string& propName) {
  PATCHABLE(propName);
  // Without a role the result is 0 too, so 0 alone doesn't show that the role has been loaded.
  const IGameObj* role = UnitObjectManager::RoleData();
  return role ? role->QueryPropInt(propName) : 0;
}

float RolePropQueryMgr::CheckGetPropertyFloat(const std::string& propName) {
  PATCHABLE(propName);
  const IGameObj* role = UnitObjectManager::RoleData();
  return role ? role->QueryPropFloat(propName) : 0;
}

ObjID RolePropQueryMgr::CheckGetPropertyObject(const std::string& propName) {
  PATCHABLE(propName);
  const IGameObj* role = UnitObjectManager::RoleData();
  return role ? role->QueryPropObject(propName) : ObjID::zero;
}

int64_t RolePropQueryMgr::CheckGetPropertyInt64(const std::string& propName) {
  PATCHABLE(propName);
  const IGameObj* role = UnitObjectManager::RoleData();
  return role ? role->QueryPropInt64(propName) : 0;
}

// tools/patchable.py doesn't look into tables, so the line is written here.
#define ROLE_PROPERTY(result, accessor, type, property) \
  result RolePropQueryMgr::accessor() {                 \
    PATCHABLE();                                        \
    static const std::string name = property;           \
    return result(CheckGetProperty##type(name));        \
  }
#include "session/role/RolePropQueryMgr.def"

}  // namespace game
