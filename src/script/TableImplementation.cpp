#include "script/TableImplementation.h"

#include "script/Environment.h"

namespace script {

using engine::Object;
using engine::Own;
using engine::Value;

namespace {

// Tables in the registry, by the addresses of these.
const char kAnswered = 0;  // an Answers' address -> the script's table, which that doesn't keep
const char kImplementations =
    0;  // the script's table -> an interface's description -> the object, which it keeps

// Pushes a table of the registry whose keys or values don't keep what they refer to.
void PushWeakTable(lua_State* state, const void* place, const char* mode) {
  if (lua_rawgetp(state, LUA_REGISTRYINDEX, place) == LUA_TTABLE) return;
  lua_pop(state, 1);
  lua_newtable(state);
  lua_createtable(state, 0, 1);
  lua_pushstring(state, mode);
  lua_setfield(state, -2, "__mode");
  lua_setmetatable(state, -2);
  lua_pushvalue(state, -1);
  lua_rawsetp(state, LUA_REGISTRYINDEX, place);
}

class Answers : public engine::Implementation {
 public:
  Answers(lua_State* state, int index) : mState(Environment::Of(state).State()) {
    PushWeakTable(state, &kAnswered, "v");
    lua_pushvalue(state, index);
    lua_rawsetp(state, -2, this);
    lua_pop(state, 1);
  }

  Value Answer(const char* operation, std::span<const Value> arguments) override {
    PushWeakTable(mState, &kAnswered, "v");
    lua_rawgetp(mState, -1, this);
    Value table = Read(mState, -1);
    lua_pop(mState, 2);
    if (!table) return {};  // about to be collected
    auto function = static_cast<Table*>(table.AsObject().Get())->Get<Own<Function>>(operation);
    if (!function) return {};
    engine::ValueList all{table};
    all.insert(all.end(), arguments.begin(), arguments.end());
    return function->Call(all);
  }

 private:
  lua_State* mState;
};

}  // namespace

Object* Implement(lua_State* state, int index, const engine::ClassInfo& interface) {
  int top = lua_gettop(state);
  PushWeakTable(state, &kImplementations, "k");
  lua_pushvalue(state, index);
  if (lua_rawget(state, -2) != LUA_TTABLE) {
    lua_pop(state, 1);
    lua_newtable(state);
    lua_pushvalue(state, index);
    lua_pushvalue(state, -2);
    lua_rawset(state, -4);
  }
  if (lua_rawgetp(state, -1, &interface) != LUA_TUSERDATA) {
    lua_pop(state, 1);
    Push(state, interface.implement(engine::Make<Answers>(state, index)));
    lua_pushvalue(state, -1);
    lua_rawsetp(state, -3, &interface);
  }
  Object* object = ReadObject(state, -1);
  lua_settop(state, top);
  return object;
}

}  // namespace script
