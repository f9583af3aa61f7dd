#pragma once

#include <string>

#include "engine/core/Object.h"

namespace game {

// A cached asset.
class CacheObjectData : public Object {
 public:
  std::string path;
  Own<Object> obj;
  int refCount = 0;  // holders
};

}  // namespace game
