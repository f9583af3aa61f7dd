#pragma once

#include "engine/core/Markers.h"
#include "net/values/ObjID.h"

namespace game {

// The properties of the player's own role as the server last told them; empty while there is no role.
class RolePropQueryMgr {
 public:
#define ROLE_PROPERTY(result, accessor, type, property) READABLE static result accessor();
#include "session/role/RolePropQueryMgr.def"
};

}  // namespace game
