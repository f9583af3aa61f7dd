#pragma once

#include <lua.hpp>

namespace script {

// Gives all functions the + and - of a Delegate: object.onClick = object.onClick + f. Nil is the empty chain.
void OpenCallbacks(lua_State* state);

// Lua compares functions by identity, but each reading of a client's callback makes a new one. So the last
// that was read or set at a place is remembered while scripts hold it. If the one on top, just read there,
// equals it, the earlier one takes its place.
void PreferRemembered(lua_State* state, const void* place);
void RememberCallback(lua_State* state, int callback, const void* place);

}  // namespace script
