#pragma once

#include <lua.hpp>

namespace script {

// Gives all functions the + and - of a Delegate: object.onClick = object.onClick + f. Nil is the empty chain.
void OpenCallbacks(lua_State* state);

}  // namespace script
