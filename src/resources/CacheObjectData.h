#pragma once

#include <string>

#include "engine/core/Object.h"

namespace game {

// A cached asset.
struct CacheObjectData {
  std::string path;
  Own<Object> obj;
  int refCount = 0;  // holders
};

}  // namespace game
