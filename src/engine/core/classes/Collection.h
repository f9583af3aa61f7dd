#pragma once

#include "engine/core/Value.h"

namespace engine {

// An object that reads as a list or a map, such as a script's table. What it returns stays until the frame
// ends.
class Collection : public Object {
 public:
  virtual const ValueList& AsList() const = 0;
  virtual const ValueMap& AsMap() const = 0;
};

}  // namespace engine
