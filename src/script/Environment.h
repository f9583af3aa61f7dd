#pragma once

#include <functional>
#include <optional>
#include <string>
#include <unordered_map>

#include "script/Function.h"
#include "script/Table.h"

namespace script {

class ScriptPatch;

// One Lua state, in which scripts find every described class as a global of its name. It is made and used on
// the main thread, where the objects live that scripts refer to.
class Environment {
 public:
  // The source of a module; nothing when the loader has none of that name.
  using Loader = std::function<std::optional<std::string>(const std::string& module)>;

  Environment();
  ~Environment();
  Environment(const Environment&) = delete;
  Environment& operator=(const Environment&) = delete;

  // These raise an Error for a source that is absent, that doesn't compile, or that raises an error itself.
  // Without a table the chunk's globals are the environment's.
  void Run(std::optional<std::string_view> source, const std::string& chunkName,
           const Table* globals = nullptr);
  engine::Own<Function> Compile(std::optional<std::string_view> source, const std::string& chunkName,
                                const Table* globals = nullptr);

  template <class T = engine::Value>
  T Global(const std::string& name) {
    return Globals()->Get<T>(name);
  }
  template <class T>
  void SetGlobal(const std::string& name, const T& value) {
    Globals()->Set(name, value);
  }
  engine::Own<Table> Globals();
  engine::Own<Table> NewTable();

  // `require` asks the loader before it looks further; the last one added first.
  void AddLoader(Loader loader);

  // Once per frame: lets go of what the client has dropped.
  void Tick();
  void CollectGarbage();  // at any time, also while scripts run

  static Environment& Of(lua_State* state) { return **static_cast<Environment**>(lua_getextraspace(state)); }
  lua_State* State() const { return mState; }
  static bool IsScriptThread() { return Reference::tIsScriptThread; }
  int ObjectCache() const { return mObjectCache; }  // in the registry: an object's address -> its userdata

  // Ends an object that scripts have let go of, though not at once: the client's code may be at work in it.
  // Not Scenes::Bury, as a collection ends it earlier if no script runs.
  void EndLater(engine::Own<engine::Object> object) { mRecent.objects.push_back(std::move(object)); }

  // Puts a patch in place, or takes away the one that is there. It ends with the environment.
  void SetPatch(PatchSlot& slot, std::unique_ptr<ScriptPatch> patch);

  // The one reference of the client to the script's table or function at `index`.
  template <class T>
  engine::Own<T> Refer(lua_State* state, int index) {
    auto found = mReferences.find(lua_topointer(state, index));
    if (found != mReferences.end()) return engine::Own<T>(static_cast<T*>(found->second));
    return engine::Make<T>(state, index);
  }

 private:
  friend class Reference;
  friend class Table;

  // What a call under way may still use.
  struct Leftovers {
    std::vector<engine::Own<engine::Object>> objects;
    std::vector<std::unique_ptr<ScriptPatch>> patches;  // that were taken away
    std::deque<engine::ValueList> lists;                // that Table::AsList has returned
    std::deque<engine::ValueMap> maps;
  };

  void ReleaseDropped();
  void LetGoOfClient();

  lua_State* mState;
  int mObjectCache;
  std::unordered_map<const void*, Reference*> mReferences;
  std::vector<int> mDropped;  // keys in the registry
  std::unordered_map<PatchSlot*, std::unique_ptr<ScriptPatch>> mPatches;
  // Scripts can call Tick, so it frees only what is left from earlier frames.
  Leftovers mRecent;
  Leftovers mEarlier;
  int64_t mLastTicked = -1;  // a frame's number
  std::deque<Loader> mLoaders;
};

}  // namespace script
