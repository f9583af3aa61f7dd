#pragma once

#include <span>

#include "engine/core/Value.h"

namespace engine {

// Something that can be called with untyped values: a script function, or a client callback handed to a
// script.
class Callable : public Object {
 public:
  virtual Value Call(std::span<const Value> arguments) = 0;
};

}  // namespace engine
