/*
 * Decides whether an empty field reads as nil for scripts. NoteChange records the owner's number
 * under the address of a place that a script has emptied, in a table in the registry. IsAbsent
 * compares that number on reading, so a new object in the same memory doesn't inherit the mark.
 */
#include "script/Emptied.h"

namespace script {

using engine::ValueType;

static bool IsMarkedAndEmpty(const ValueType& type, const void* place) {
  if (!type.present || type.unwrap) return false;
  return type.container ? !type.container->size(place) : static_cast<const std::string*>(place)->empty();
}

// Pushes the table of the places that scripts have emptied, with the numbers of their objects: another one
// may lie there by now.
static void PushEmptied(lua_State* state) {
  static const char kKey = 0;
  if (lua_rawgetp(state, LUA_REGISTRYINDEX, &kKey) == LUA_TTABLE) return;
  lua_pop(state, 1);
  lua_newtable(state);
  lua_pushvalue(state, -1);
  lua_rawsetp(state, LUA_REGISTRYINDEX, &kKey);
}

static lua_Integer NumberOf(const engine::Object* owner) {
  return owner ? owner->InstanceNumber() : 0;
}

bool IsAbsent(lua_State* state, const engine::Object* owner, const ValueType& type, void* place) {
  if (type.unwrap) return !type.unwrap(place);
  if (!IsMarkedAndEmpty(type, place)) return false;
  PushEmptied(state);
  // lua_tointeger turns nil into 0, which is also the number for a null owner, so the check for
  // nil can't be left out.
  bool absent = lua_rawgetp(state, -1, place) == LUA_TNIL || lua_tointeger(state, -1) != NumberOf(owner);
  lua_pop(state, 2);
  return absent;
}

void NoteChange(lua_State* state, const engine::Object* owner, const ValueType& type, const void* place,
                bool toNil) {
  if (!IsMarkedAndEmpty(type, place)) return;
  PushEmptied(state);
  toNil ? lua_pushnil(state) : lua_pushinteger(state, NumberOf(owner));
  lua_rawsetp(state, -2, place);
  lua_pop(state, 1);
}

}  // namespace script
