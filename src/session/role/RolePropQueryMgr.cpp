#include "session/role/RolePropQueryMgr.h"

#include "script/Patchable.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/EntityPropertyGetter.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

// tools/patchable.py doesn't look into tables, so the line is written here.
#define ROLE_PROPERTY(result, accessor, type, property)                                               \
  result RolePropQueryMgr::accessor() {                                                               \
    PATCHABLE();                                                                                      \
    static const std::string name = property;                                                         \
    return result(EntityPropertyGetter::CheckGetProperty##type(UnitObjectManager::RoleData(), name)); \
  }
#include "session/role/RolePropQueryMgr.def"

}  // namespace game
