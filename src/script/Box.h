#pragma once

#include <lua.hpp>

#include "engine/core/classes/ClassInfo.h"

namespace script {

// What a script holds of the client's: the contents of a userdata.
struct Box {
  const void* mark;               // tells ours from the libraries' userdata
  const engine::ClassInfo* info;  // its nearest described class

  static inline const char kMark = 0;
  bool HoldsObject() const { return info->fromObject; }
};

struct ObjectBox : Box {
  engine::Ref<engine::Object> object;
  engine::Own<engine::Object> owner;  // what the script has made
};

// A plain value; it follows in the same userdata.
struct ValueBox : Box {
  void* Data() { return this + 1; }
};

inline Box* BoxAt(lua_State* state, int index) {
  // Also reads the light userdata that we put into upvalues, which all point to something larger.
  Box* box = static_cast<Box*>(lua_touserdata(state, index));
  return box && box->mark == &Box::kMark ? box : nullptr;
}

}  // namespace script
