/*
 * Lets scripts combine functions with + and -, by way of Callable's Plus and Minus and a metatable
 * for Lua's function type.
 */
#include "script/Callbacks.h"

#include "script/Guarded.h"
#include "script/Stack.h"

namespace script {

namespace {

template <bool adds>
int CombineCallbacks(lua_State* state) {
  return Guarded(state, [state] {
    // Lua comes here when either operand is a function, so the other may be anything, such as a
    // number.
    for (int side : {1, 2})
      if (!lua_isfunction(state, side) && !lua_isnil(state, side))
        throw engine::Error("a function or nil wanted, got {}", Describe(state, side));
    engine::Value first = Read(state, 1), second = Read(state, 2);
    if (!first || !second) {
      // f + nil, f - nil and nil + f give f, while nil - f gives nil.
      lua_pushvalue(state, first || !adds ? 1 : 2);
    } else {
      auto& callable = first.As<engine::Callable>();
      Push(state, adds ? callable.Plus(second) : callable.Minus(second));
    }
    return 1;
  });
}

}  // namespace

void OpenCallbacks(lua_State* state) {
  const luaL_Reg operators[] = {
      {"__add", CombineCallbacks<true>}, {"__sub", CombineCallbacks<false>}, {nullptr, nullptr}};
  lua_pushcfunction(state, Trace);  // any function will do: they share their metatable
  luaL_newlib(state, operators);
  lua_setmetatable(state, -2);
  lua_pop(state, 1);
}

}  // namespace script
