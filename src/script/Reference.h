#pragma once

#include <lua.hpp>

#include "engine/core/classes/Callable.h"

namespace script {

class Environment;

// Keeps a script's table or function for the client. There is one for each, so comparing references compares
// what they stand for. The script side lets go of it at the environment's next tick after the last owner.
class Reference {
 public:
  virtual ~Reference();
  bool BelongsTo(lua_State* state) const;  // to the environment of that
  void PushOnto(lua_State* state) const { lua_rawgeti(state, LUA_REGISTRYINDEX, mKey); }
  int Key() const { return mKey; }  // in the registry
  // Raises an Error once the environment has ended, and on other threads than the one that made it.
  lua_State* State() const {
    if (!mState || !tIsScriptThread) [[unlikely]]
      RaiseUnusable();
    return mState;
  }

 protected:
  // Takes what lies at `index`.
  Reference(lua_State* state, int index);

 private:
  friend class Environment;
  static inline constinit thread_local bool tIsScriptThread = false;
  [[noreturn]] void RaiseUnusable() const;

  lua_State* mState;  // the environment's main one; null once that has ended
  const void* mIdentity;
  int mKey;  // in the registry
};

}  // namespace script
