#pragma once

#include <lua.hpp>

#include <exception>

#include "engine/core/CallDepth.h"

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

// Makes room on the stack, and leaves the stack as it was.
struct StackLevel {
  StackLevel(lua_State* state, int room) : state(state), top(lua_gettop(state)) {
    constexpr int kForConversions = 16;
    // Lua counts the calls within calls for each coroutine anew.
    if (engine::CallDepth::IsTooDeep() || !lua_checkstack(state, room + kForConversions)) [[unlikely]]
      engine::CallDepth::RaiseTooDeep();
  }
  StackLevel(const StackLevel&) = delete;
  ~StackLevel() { lua_settop(state, top); }

  lua_State* state;
  int top;
};

// Makes the text of a script's error, with the calls that led to it.
int Trace(lua_State* state);
// Raises the error that a protected call has left on the stack.
[[noreturn]] void RaiseScriptError(lua_State* state);

// Runs the function that lies below its arguments. Trace lies below the function, and stays there.
inline void RunProtected(lua_State* state, int arguments, int results) {
  int trace = lua_gettop(state) - arguments - 1;
  if (lua_pcall(state, arguments, results, trace) != LUA_OK) [[unlikely]]
    RaiseScriptError(state);
}

}  // namespace script
