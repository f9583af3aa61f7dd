/*
 * Opens a Lua state for scripts and manages what they and the client hold of each other. Source
 * text goes through Compile into a Function, which Run calls at once and a loader's searcher hands
 * to require. What a call under way may still use waits in mRecent and mEarlier for a later Tick,
 * and registry keys wait in mDropped for the next Tick or CollectGarbage.
 */
#include "script/Environment.h"

#include <cstring>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/scene/Time.h"
#include "script/Callbacks.h"
#include "script/ClassTables.h"
#include "script/Cycles.h"
#include "script/Guarded.h"
#include "script/ScriptPatch.h"

namespace script {

using engine::Error;
using engine::Own;

namespace {

// print, into the engine's log.
int Print(lua_State* state) {
  std::string line;
  for (int i = 1; i <= lua_gettop(state); ++i) {
    line += (i > 1 ? "\t" : "") + std::string(luaL_tolstring(state, i, nullptr));
    // Without this pop lua_gettop would count the string as one more argument, and the loop would
    // never end.
    lua_pop(state, 1);
  }
  engine::Log::Information(line);
  return 0;
}

// These stand in for the debug library's. They find nothing in the client's own functions and userdata, which
// rely on what they keep there.
int GetUpvalue(lua_State* state) {
  luaL_checktype(state, 1, LUA_TFUNCTION);
  const int index = int(luaL_checkinteger(state, 2));
  const char* name = lua_iscfunction(state, 1) ? nullptr : lua_getupvalue(state, 1, index);
  if (!name) return 0;
  lua_pushstring(state, name);
  lua_insert(state, -2);
  return 2;
}

int SetUpvalue(lua_State* state) {
  luaL_checktype(state, 1, LUA_TFUNCTION);
  const int index = int(luaL_checkinteger(state, 2));
  luaL_checkany(state, 3);
  lua_settop(state, 3);
  lua_pushstring(state, lua_iscfunction(state, 1) ? nullptr : lua_setupvalue(state, 1, index));
  return 1;
}

int GetUserValue(lua_State* state) {
  lua_pushnil(state);
  return 1;
}

int SetUserValue(lua_State* state) {
  return luaL_error(state, "the client's userdata take no values");
}

}  // namespace

int Trace(lua_State* state) {
  const char* message = luaL_tolstring(state, 1, nullptr);
  // A trace with this end tells all the calls, also for those further out: without end they would add
  // hundreds, and take seconds. One that a script has made of its coroutine lacks what led there.
  constexpr const char* kEnd = "\n\tcalled by the client";
  if (std::strstr(message, kEnd)) return 1;
  luaL_traceback(state, state, message, 1);
  lua_pushstring(state, kEnd);
  lua_concat(state, 2);
  return 1;
}

void RaiseScriptError(lua_State* state) {
  std::string message = luaL_tolstring(state, -1, nullptr);
  lua_pop(state, 2);
  throw Error("{}", message);
}

// The extra space is filled before any coroutine exists, as Lua copies the main thread's into each
// new one; so Of finds the environment from all of them.
Environment::Environment() : mState(luaL_newstate()) {
  Reference::tIsScriptThread = true;
  constexpr size_t kMostStack = 4 * 1024 * 1024;  // half of what a program usually has
  engine::CallDepth::Limit(kMostStack);
  *static_cast<Environment**>(lua_getextraspace(mState)) = this;
  // For what fails while no script runs, such as a finaliser in a step of the collection.
  lua_atpanic(mState, [](lua_State* state) -> int { throw Error("{}", lua_tostring(state, -1)); });
  luaL_openlibs(mState);
  lua_register(mState, "print", Print);
  lua_getglobal(mState, "debug");
  const luaL_Reg careful[] = {{"getupvalue", GetUpvalue},
                              {"setupvalue", SetUpvalue},
                              {"getuservalue", GetUserValue},
                              {"setuservalue", SetUserValue},
                              {nullptr, nullptr}};
  luaL_setfuncs(mState, careful, 0);
  lua_pop(mState, 1);

  lua_newtable(mState);  // the objects' userdata, for as long as scripts hold them
  lua_newtable(mState);
  lua_pushliteral(mState, "v");
  lua_setfield(mState, -2, "__mode");
  lua_setmetatable(mState, -2);
  mObjectCache = luaL_ref(mState, LUA_REGISTRYINDEX);

  OpenClasses(mState);
  OpenPatches(mState);
  OpenCallbacks(mState);
}

Environment::~Environment() {
  LetGoOfClient();
  lua_close(mState);
  LetGoOfClient();  // of what finalisers have handed it
}

// A reference that the client still holds gets a null mState, so it doesn't point to a state that
// lua_close has freed. SetPatch erases the slot's entry, which is what ends the second loop.
void Environment::LetGoOfClient() {
  for (auto& [identity, reference] : std::exchange(mReferences, {})) reference->mState = nullptr;
  while (!mPatches.empty()) SetPatch(*mPatches.begin()->first, nullptr);
}

Own<Function> Environment::Compile(std::optional<std::string_view> source, const std::string& chunkName,
                                   const Table* globals) {
  if (!source) throw Error("there is no script {}", chunkName);
  StackLevel level(mState, 0);
  if (luaL_loadbufferx(mState, source->data(), source->size(), ("=" + chunkName).c_str(), "t") != LUA_OK)
    throw Error("{}", lua_tostring(mState, -1));
  if (globals) {
    globals->PushOnto(mState);
    // The first upvalue of a loaded chunk is _ENV, the table where it looks up its globals.
    lua_setupvalue(mState, -2, 1);
  }
  return Refer<Function>(mState, -1);
}

void Environment::Run(std::optional<std::string_view> source, const std::string& chunkName,
                      const Table* globals) {
  (*Compile(source, chunkName, globals))();
}

Own<Table> Environment::Globals() {
  lua_pushglobaltable(mState);
  Own<Table> globals = Refer<Table>(mState, -1);
  lua_pop(mState, 1);
  return globals;
}

Own<Table> Environment::NewTable() {
  lua_newtable(mState);
  // Refer comes before the pop, as the stack alone keeps the new table from being collected.
  Own<Table> table = Refer<Table>(mState, -1);
  lua_pop(mState, 1);
  return table;
}

void Environment::AddLoader(Loader loader) {
  // The closure below keeps the address of this element, which a deque leaves valid when more are
  // added at its end.
  mLoaders.push_back(std::move(loader));
  lua_CFunction search = [](lua_State* state) {
    return Guarded(state, [state] {
      std::string module = luaL_checkstring(state, 1);
      std::optional<std::string> source =
          (*static_cast<Loader*>(lua_touserdata(state, lua_upvalueindex(1))))(module);
      if (!source) {
        lua_pushfstring(state, "\n\tno script '%s' in the client's content", module.c_str());
        return 1;
      }
      Of(state).Compile(*source, module)->PushOnto(state);
      return 1;
    });
  };
  lua_getglobal(mState, "package");
  lua_getfield(mState, -1, "searchers");
  // Goes down so that no searcher is overwritten: with four, 4 moves to 5, 3 to 4 and 2 to 3,
  // which leaves 2 free.
  for (lua_Integer place = lua_Integer(lua_rawlen(mState, -1)); place >= 2; --place) {  // after the preloaded
    lua_rawgeti(mState, -1, place);
    lua_rawseti(mState, -2, place + 1);
  }
  lua_pushlightuserdata(mState, &mLoaders.back());
  lua_pushcclosure(mState, search, 1);
  lua_rawseti(mState, -2, 2);
  lua_pop(mState, 2);
}

void Environment::ReleaseDropped() {
  for (int key : mDropped) luaL_unref(mState, LUA_REGISTRYINDEX, key);
  // A key left here would be freed twice, and luaL_ref could then give it to two values.
  mDropped.clear();
}

void Environment::Tick() {
  ReleaseDropped();
  // Only the first call in a frame goes on. What is put into mRecent after the Tick of frame 7
  // moves to mEarlier in frame 8 and ends in frame 9.
  if (std::exchange(mLastTicked, engine::Time::Frame()) == engine::Time::Frame()) return;
  mEarlier.objects.clear();
  mEarlier.patches.clear();
  mEarlier.lists.clear();
  mEarlier.maps.clear();
  mEarlier.objects.swap(mRecent.objects);
  mEarlier.patches.swap(mRecent.patches);
  mEarlier.lists.swap(mRecent.lists);
  mEarlier.maps.swap(mRecent.maps);
}

// A null patch empties the slot. The old patch moves to mRecent rather than ending here, as a call
// may still be at work in it.
void Environment::SetPatch(PatchSlot& slot, std::unique_ptr<ScriptPatch> patch) {
  std::unique_ptr<ScriptPatch>& place = mPatches[&slot];
  slot.patch = patch.get();
  if (place) mRecent.patches.push_back(std::move(place));
  place = std::move(patch);
  if (!place) mPatches.erase(&slot);
}

void Environment::CollectGarbage() {
  lua_Debug running;
  const bool isIdle = !lua_getstack(mState, 0, &running);  // no script has called what is at work
  ReleaseDropped();
  CollectWithCycles(mState, [&] {
    // The vector is taken out first, as an object that ends may hand others to EndLater. It may
    // also drop registry keys, hence the release after it.
    if (isIdle) std::exchange(mRecent.objects, {}).clear();
    ReleaseDropped();
  });
}

}  // namespace script
