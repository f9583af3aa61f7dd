#pragma once

#include <lua.hpp>

namespace script {

// Gives all functions the + and - of a Delegate: object.onClick = object.onClick + f. Nil is the empty chain.
void OpenCallbacks(lua_State* state);

// Lua compares functions by identity, but each reading of a client's callback makes a new one. If that on top
// equals the one that was read at this place before, the earlier one takes its place.
void PreferLastRead(lua_State* state, const void* place);

}  // namespace script
