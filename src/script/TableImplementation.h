#pragma once

#include <lua.hpp>

#include "engine/core/classes/ClassInfo.h"

namespace script {

// The object by which the script's table at `index` implements an interface: its functions answer the
// operations of their names, with the table as the first argument. It keeps the table, and is the same one
// for as long as anybody holds it.
engine::Own<engine::Object> Implement(lua_State* state, int index, const engine::ClassInfo& interface);

// What lies at `index`, a table as what implements the interface if the type wants one.
engine::Value ReadFor(lua_State* state, int index, const engine::ValueType& type);

}  // namespace script
