#pragma once

#include "engine/core/Value.h"

namespace game {

// Null tests for scripts, to which a reference to a destroyed object still is a value.
class ObjectNullEx {
 public:
  static bool IsNull(const Value& obj);
};

// The same as an operation of every object, object:IsNull(), also of one that is gone.
class EXTENSIONS ObjectNullExtention {
 public:
  static bool IsNull(const Object* o);
};

}  // namespace game
