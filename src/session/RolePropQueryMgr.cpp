#include "session/RolePropQueryMgr.h"

#include "session/EntityPropertyGetter.h"
#include "session/GameSceneObj.h"
#include "units/RoleObject.h"
#include "units/UnitObjectManager.h"

namespace game {

namespace {

const IGameObj* Role() {
  UnitObjectManager* units = UnitObjectManager::Instance.Get();
  RoleObject* role = units ? units->mRoleObject.Get() : nullptr;
  return role ? role->DataObject().Get() : nullptr;
}

}  // namespace

#define ROLE_PROPERTY(result, accessor, type, property)                        \
  result RolePropQueryMgr::accessor() {                                        \
    static const std::string name = property;                                  \
    return result(EntityPropertyGetter::CheckGetProperty##type(Role(), name)); \
  }
#include "session/RolePropQueryMgr.def"

}  // namespace game
