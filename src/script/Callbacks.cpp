#include "script/Callbacks.h"

#include "script/Guarded.h"
#include "script/Stack.h"

namespace script {

namespace {

const char kRemembered = 0;  // the key of a table: the place of a client's callback -> the function for it

template <bool adds>
int CombineCallbacks(lua_State* state) {
  return Guarded(state, [state] {
    for (int side : {1, 2})
      if (!lua_isfunction(state, side) && !lua_isnil(state, side))
        throw engine::Error("a function or nil wanted, got {}", Describe(state, side));
    engine::Value first = Read(state, 1), second = Read(state, 2);
    if (!first || !second) {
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

  lua_newtable(state);
  lua_createtable(state, 0, 1);
  lua_pushliteral(state, "v");
  lua_setfield(state, -2, "__mode");
  lua_setmetatable(state, -2);
  lua_rawsetp(state, LUA_REGISTRYINDEX, &kRemembered);
}

void PreferRemembered(lua_State* state, const void* place) {
  const int read = lua_gettop(state);
  lua_rawgetp(state, LUA_REGISTRYINDEX, &kRemembered);
  lua_rawgetp(state, -1, place);
  engine::Value last = Read(state, -1);
  if (last && !Read(state, read).As<engine::Callable>().Minus(last)) {
    lua_replace(state, read);
  } else {
    RememberCallback(state, read, place);
  }
  lua_settop(state, read);
}

void RememberCallback(lua_State* state, int callback, const void* place) {
  lua_rawgetp(state, LUA_REGISTRYINDEX, &kRemembered);
  lua_pushvalue(state, callback);
  lua_rawsetp(state, -2, place);
  lua_pop(state, 1);
}

}  // namespace script
