/*
 * Keyed reads and writes go through small Lua functions run by RunProtected, because a metamethod
 * may raise an error, while the list and map copies read raw and skip metamethods. An Access lays
 * out the stack, Get and Set push the key and value onto it, and Read or Write then makes the
 * call.
 */
#include "script/Table.h"

#include "script/Environment.h"
#include "script/Guarded.h"

namespace script {

// From top + 1 the stack holds Trace, a nil that keeps the function's place, and the table; the
// caller pushes the key, and for a write the value, above them.
Table::Access::Access(const Table& table) : StackLevel(table.State(), 0) {
  lua_pushcfunction(state, Trace);
  lua_pushnil(state);  // the operation's place
  table.PushOnto(state);
}

bool Table::Access::Read() {
  lua_pushcfunction(state, [](lua_State* L) {
    lua_gettable(L, 1);
    return 1;
  });
  // The function takes the nil's slot, so it lies right below its arguments, as a Lua call needs;
  // inside it the table is index 1.
  lua_replace(state, top + 2);
  RunProtected(state, 2, 1);
  return !lua_isnil(state, -1);
}

void Table::Access::Write() {
  lua_pushcfunction(state, [](lua_State* L) {
    lua_settable(L, 1);
    return 0;
  });
  lua_replace(state, top + 2);
  RunProtected(state, 3, 0);
}

void Table::SetMetatable(const Table& metatable) const {
  lua_State* state = State();
  PushOnto(state);
  metatable.PushOnto(state);
  lua_setmetatable(state, -2);
  lua_pop(state, 1);
}

const engine::ValueList& Table::AsList() const {
  lua_State* state = State();
  engine::ValueList& list = Environment::Of(state).mRecent.lists.emplace_back();
  StackLevel level(state, 0);
  PushOnto(state);
  list.resize(lua_rawlen(state, -1));
  for (size_t i = 0; i < list.size(); ++i) {
    // Lua counts from 1: a raw length of 3 fills list[0] to list[2] from keys 1 to 3.
    lua_rawgeti(state, -1, lua_Integer(i) + 1);
    list[i] = Read(state, -1);
    lua_pop(state, 1);
  }
  return list;
}

const engine::ValueMap& Table::AsMap() const {
  lua_State* state = State();
  engine::ValueMap& map = Environment::Of(state).mRecent.maps.emplace_back();
  StackLevel level(state, 0);
  PushOnto(state);
  lua_pushnil(state);
  while (lua_next(state, -2)) {
    engine::Value value = Read(state, -1);
    // Popping the value alone leaves the key on top, where it is read next and where lua_next
    // needs it to go on.
    lua_pop(state, 1);
    map.emplace_back(Read(state, -1), std::move(value));
  }
  return map;
}

}  // namespace script
