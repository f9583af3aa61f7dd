#include "session/RolePropQueryMgr.h"

#include "script/Patchable.h"
#include "session/EntityPropertyGetter.h"
#include "session/GameSceneObj.h"
#include "units/UnitObjectManager.h"

namespace game {

// tools/patchable.py doesn't look into tables, so the line is written here.
#define ROLE_PROPERTY(result, accessor, type, property)                                               \
  result RolePropQueryMgr::accessor() {                                                               \
    PATCHABLE();                                                                                      \
    static const std::string name = property;                                                         \
    return result(EntityPropertyGetter::CheckGetProperty##type(UnitObjectManager::RoleData(), name)); \
  }
#include "session/RolePropQueryMgr.def"

}  // namespace game
