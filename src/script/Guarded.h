#pragma once

#include <lua.hpp>

#include <exception>

namespace script {

// Runs what scripts call, and raises its errors as errors of the script at its own place.
template <class F>
int Guarded(lua_State* state, F function) {
  try {
    return function();
  } catch (const std::exception& error) {
    luaL_where(state, 1);
    lua_pushstring(state, error.what());
    lua_concat(state, 2);
  }
  return lua_error(state);
}

// Runs the function that lies below its arguments, and raises a script's error with its trace.
void RunProtected(lua_State* state, int arguments, int results);

}  // namespace script
