#pragma once

#include <lua.hpp>

#include "engine/core/classes/ClassInfo.h"

namespace script {

// Makes every described class, enumeration and constant a global.
void OpenClasses(lua_State* state);

// The metatable of an object's or value's userdata. `ending` is for those that hold something to end.
void PushMetatable(lua_State* state, const engine::ClassInfo& info, bool ending);
// A copy of a plain value with its class's operations, even where Push gives a table or a number.
void PushValueBox(lua_State* state, const engine::ClassInfo& info, const void* value);

// The object's nearest description; one without members when it has none.
const engine::ClassInfo& DescriptionOf(const engine::Object& object);

// The class that a global stands for; null when the value at `index` is none.
const engine::ClassInfo* ReadClass(lua_State* state, int index);

}  // namespace script
