/*
 * Times the traffic between C++ and Lua in both directions: patched operations, bound methods,
 * rows read from a map, and Lua functions called by the client. Several of these have a barer
 * counterpart, such as a binding written by hand or a direct lua_pcall, so that the difference
 * shows the cost of the script layer.
 */
#include <benchmark/benchmark.h>

#include "app/scripting/LuaManager.h"
#include "app/tools/GameTools.h"
#include "features/items/ItemData.h"
#include "net/values/VarList.h"
#include "script/Environment.h"

using namespace game;

static int gSum = 0;

// Without noinline the compiler could fold the call into the loop, and the pair would no longer
// compare two calls. The sum is a global for a like reason: the calls keep an effect.
[[gnu::noinline]] static void Plain(int value) {
  gSum += value;
}
[[gnu::noinline]] static void WithSlot(int value) {
  PATCHABLE(value);
  gSum += value;
}

namespace {

void OperationWithoutPatchSlot(benchmark::State& state) {
  for (auto _ : state) Plain(1);
}
void OperationWithUnusedPatchSlot(benchmark::State& state) {
  for (auto _ : state) WithSlot(1);
}
BENCHMARK(OperationWithoutPatchSlot);
BENCHMARK(OperationWithUnusedPatchSlot);

void PatchedOperation(benchmark::State& state) {
  Own<LuaManager> manager = Make<LuaManager>();
  manager->OnCreated();
  script::Environment& scripts = *manager->Lua();
  // From here on GameTools::LuaAnd runs this Lua function, so each pass goes into Lua and back and
  // returns the first argument, 1. The manager has to exist and have run OnCreated before, as the
  // patch is set in its environment.
  scripts.Run("Patch.Set(GameTools, 'LuaAnd', function(a, b) return a end)", "patch");
  for (auto _ : state) benchmark::DoNotOptimize(GameTools::LuaAnd(1, 2));
}
BENCHMARK(PatchedOperation);

// What one would write by hand to offer one operation of one class.
int GetIntByHand(lua_State* state) {
  // The userdata holds a pointer to the list, not the list itself, hence the double pointer.
  // luaL_checkudata raises a Lua error if the argument lacks the ByHand metatable.
  auto* list = *static_cast<VarList**>(luaL_checkudata(state, 1, "ByHand"));
  lua_pushinteger(state, list->GetInt(int(luaL_checkinteger(state, 2))));
  return 1;
}

void CallFromScript(benchmark::State& state, bool byHand) {
  script::Environment scripts;
  Own<VarList> list = Make<VarList>();
  list->AddInt(3);
  if (byHand) {
    lua_State* lua = scripts.State();
    *static_cast<VarList**>(lua_newuserdata(lua, sizeof(VarList*))) = list.Get();
    // The new metatable lies above the userdata on the stack, and the method table above that. The
    // two setfield calls put GetInt into the method table and that table into __index, each
    // popping its value, so setmetatable finds the metatable on top and the userdata below it.
    luaL_newmetatable(lua, "ByHand");
    lua_newtable(lua);
    lua_pushcfunction(lua, GetIntByHand);
    lua_setfield(lua, -2, "GetInt");
    lua_setfield(lua, -2, "__index");
    lua_setmetatable(lua, -2);
    lua_setglobal(lua, "list");
  } else {
    scripts.SetGlobal("list", list.Get());
  }
  // The script copies the global into a local first, so the 1000 rounds time the method call and
  // not a lookup of the global.
  Own<script::Function> loop =
      scripts.Compile("local list = list for i = 1, 1000 do list:GetInt(0) end", "loop");
  for (auto _ : state) (*loop)();
  state.SetItemsProcessed(state.iterations() * 1000);
}
void ThousandOperationsCalledByAScript(benchmark::State& state) {
  CallFromScript(state, false);
}
void TheSameThroughABindingByHand(benchmark::State& state) {
  CallFromScript(state, true);
}
BENCHMARK(ThousandOperationsCalledByAScript);
BENCHMARK(TheSameThroughABindingByHand);

void ReadRows(benchmark::State& state, const char* read) {
  // The script reads ids 1 to 1000 whatever the size of the map, so the count must be at least
  // 1000. With 50,000 rows the same reads show what a larger map costs.
  for (int64_t id = 1; id <= state.range(0); ++id) ItemData::mItemDic[id] = Make<ItemDataItem>();
  script::Environment scripts;
  Own<script::Function> loop =
      scripts.Compile(fmt::format("for id = 1, 1000 do local row = ItemData.{} end", read), "loop");
  for (auto _ : state) (*loop)();
  // The map is static and would carry its rows into the next benchmark.
  ItemData::mItemDic.clear();
}
void ThousandRowsReadFromAMap(benchmark::State& state) {
  ReadRows(state, "mItemDic[id]");
}
void TheSameThroughTheGetter(benchmark::State& state) {
  ReadRows(state, "GetItem(id)");
}
BENCHMARK(ThousandRowsReadFromAMap)->Arg(1000)->Arg(50000);
BENCHMARK(TheSameThroughTheGetter)->Arg(1000)->Arg(50000);

void ScriptFunctionCalledByTheClient(benchmark::State& state) {
  script::Environment scripts;
  scripts.Run("function add(a, b) return a + b end", "add");
  auto add = scripts.Global<Own<script::Function>>("add");
  for (auto _ : state) benchmark::DoNotOptimize(add->operator()<int>(1, 2));
}
void TheBareLuaCall(benchmark::State& state) {
  script::Environment scripts;
  lua_State* lua = scripts.State();
  scripts.Run("function add(a, b) return a + b end", "add");
  lua_getglobal(lua, "add");
  // luaL_ref pops the function and keeps it in the registry, from where each pass fetches it by
  // number without looking up its name.
  int add = luaL_ref(lua, LUA_REGISTRYINDEX);
  for (auto _ : state) {
    lua_rawgeti(lua, LUA_REGISTRYINDEX, add);
    lua_pushinteger(lua, 1);
    lua_pushinteger(lua, 2);
    if (lua_pcall(lua, 2, 1, 0) != LUA_OK) state.SkipWithError("the call failed");
    benchmark::DoNotOptimize(lua_tointeger(lua, -1));
    // lua_pcall leaves exactly one value, the result or the error message, so one pop keeps the
    // stack level in either case.
    lua_pop(lua, 1);
  }
}
BENCHMARK(ScriptFunctionCalledByTheClient);
BENCHMARK(TheBareLuaCall);

}  // namespace
