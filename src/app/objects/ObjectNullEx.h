#pragma once

#include "engine/core/Value.h"

namespace game {

// Null tests for scripts, to which a reference to a destroyed object still is a value.
class ObjectNullEx {
 public:
  static bool IsNull(const Value& obj);
};

class ObjectNullExtention {
 public:
  static bool IsNull(const Value& o);
};

}  // namespace game
