#pragma once

#include <lua.hpp>
#include <string>

namespace script {

// Gives all functions the + and - of a Delegate: object.onClick = object.onClick + f. Nil is the empty chain.
void OpenCallbacks(lua_State* state);

// Lua compares functions by identity, but each reading of a client's callback makes it anew. So the function
// for it, on top, is remembered while scripts hold it, and pushed for all that are equal.
void RememberCallback(lua_State* state, const std::string& identity);
bool PushEqualCallback(lua_State* state, const std::string& identity);  // false: there is none

}  // namespace script
