#pragma once

#include <lua.hpp>

#include <functional>

namespace script {

// A full collection. It also takes what scripts and the client's objects keep for nobody but each other, such
// as a callback of an object that uses the object itself: Lua alone can't see through the client. `letGo`
// ends what finalisers have left to the client.
void CollectWithCycles(lua_State* state, const std::function<void()>& letGo);

}  // namespace script
