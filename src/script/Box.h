#pragma once

#include <lua.hpp>

#include "engine/core/classes/ClassInfo.h"

namespace script {

// What a script holds of the client's: the contents of a userdata.
struct Box {
  const void* mark;               // tells ours from other userdata; null once a plain value has ended
  const engine::ClassInfo* info;  // its nearest described class

  static inline const char kMark = 0;
  bool HoldsObject() const { return info->fromObject; }
};

struct ObjectBox : Box {
  engine::Ref<engine::Object> object;
  engine::Own<engine::Object> owner;  // empty for what ends under its holders
  bool madeEarly;                     // while the object had no owner, as in its constructor
};

// A plain value; it follows in the same userdata.
struct ValueBox : Box {
  void* Data() { return this + 1; }
};

// As Call wants it for `self`; null for an object that is gone.
inline void* ContentsOf(Box& box) {
  return box.HoldsObject() ? static_cast<ObjectBox&>(box).object.Get() : static_cast<ValueBox&>(box).Data();
}

// The object that the script holds; null for a plain value, and for none.
inline engine::Object* ObjectIn(Box* box) {
  return box && box->HoldsObject() ? static_cast<ObjectBox*>(box)->object.Get() : nullptr;
}

inline Box* BoxAt(lua_State* state, int index) {
  // Any userdata that scripts can get is large enough for this.
  Box* box = static_cast<Box*>(lua_touserdata(state, index));
  return box && box->mark == &Box::kMark ? box : nullptr;
}

}  // namespace script
