/*
 * Keeps a Lua value under a registry key; on destruction the key is merely queued in the
 * environment for later release.
 */
#include "script/Reference.h"

#include "engine/core/Error.h"
#include "script/Environment.h"

namespace script {

// The main state is stored, since the given one may be a coroutine that ends earlier than this
// reference.
Reference::Reference(lua_State* state, int index)
    : mState(Environment::Of(state).State()), mIdentity(lua_topointer(state, index)) {
  lua_pushvalue(state, index);
  mKey = luaL_ref(state, LUA_REGISTRYINDEX);
  Environment::Of(state).mReferences[mIdentity] = this;
}

Reference::~Reference() {
  if (!mState) return;
  Environment::Of(mState).mReferences.erase(mIdentity);
  Environment::Of(mState).mDropped.push_back(mKey);
}

bool Reference::BelongsTo(lua_State* state) const {
  return mState == Environment::Of(state).State();
}

void Reference::RaiseUnusable() const {
  throw engine::Error("{}",
                      mState ? "scripts run on the main thread only" : "the script environment has ended");
}

}  // namespace script
