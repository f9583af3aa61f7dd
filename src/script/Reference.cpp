#include "script/Reference.h"

#include "engine/core/Error.h"
#include "script/Environment.h"

namespace script {

Reference::Reference(lua_State* state, int index)
    : mEnvironment(&Environment::Of(state)), mIdentity(lua_topointer(state, index)) {
  lua_pushvalue(state, index);
  mKey = luaL_ref(state, LUA_REGISTRYINDEX);
  mEnvironment->mReferences[mIdentity] = this;
}

Reference::~Reference() {
  if (!mEnvironment) return;
  mEnvironment->mReferences.erase(mIdentity);
  mEnvironment->mDropped.push_back(mKey);
}

lua_State* Reference::State() const {
  if (!mEnvironment) throw engine::Error("the script environment has ended");
  if (!Environment::IsScriptThread()) throw engine::Error("scripts run on the main thread only");
  return mEnvironment->State();
}

void Reference::PushOnto(lua_State* state) const {
  lua_rawgeti(state, LUA_REGISTRYINDEX, mKey);
}

}  // namespace script
