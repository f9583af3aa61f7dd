#pragma once

#include "engine/core/Markers.h"
#include "engine/core/Object.h"

namespace engine {

// Gives scripts object:InstanceNumber(); the core's own classes aren't described to them.
class EXTENSIONS ObjectNumber {
 public:
  static int32_t InstanceNumber(const Object& object) { return object.InstanceNumber(); }
};

}  // namespace engine
