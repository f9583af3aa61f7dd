#include "session/role/RolePropQueryMgr.h"

#include "script/Patchable.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/EntityPropertyGetter.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

std::string RolePropQueryMgr::CheckGetPropertyString(const std::string& propName) {
  PATCHABLE(propName);
  return EntityPropertyGetter::CheckGetPropertyString(UnitObjectManager::RoleData(), propName);
}

int RolePropQueryMgr::CheckGetPropertyByte(const std::string& propName) {
  PATCHABLE(propName);
  return EntityPropertyGetter::CheckGetPropertyByte(UnitObjectManager::RoleData(), propName);
}

int RolePropQueryMgr::CheckGetPropertyInt(const std::string& propName) {
  PATCHABLE(propName);
  return EntityPropertyGetter::CheckGetPropertyInt(UnitObjectManager::RoleData(), propName);
}

float RolePropQueryMgr::CheckGetPropertyFloat(const std::string& propName) {
  PATCHABLE(propName);
  return EntityPropertyGetter::CheckGetPropertyFloat(UnitObjectManager::RoleData(), propName);
}

ObjID RolePropQueryMgr::CheckGetPropertyObject(const std::string& propName) {
  PATCHABLE(propName);
  return EntityPropertyGetter::CheckGetPropertyObject(UnitObjectManager::RoleData(), propName);
}

int64_t RolePropQueryMgr::CheckGetPropertyInt64(const std::string& propName) {
  PATCHABLE(propName);
  return EntityPropertyGetter::CheckGetPropertyInt64(UnitObjectManager::RoleData(), propName);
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
