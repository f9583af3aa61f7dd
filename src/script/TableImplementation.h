#pragma once

#include <lua.hpp>

#include "engine/core/classes/ClassInfo.h"

namespace script {

// The object by which the script's table at `index` implements an interface: its functions answer the
// operations of their names, with the table as the first argument. Always the same for a table, and there for
// as long as the script keeps the table.
engine::Object* Implement(lua_State* state, int index, const engine::ClassInfo& interface);

}  // namespace script
