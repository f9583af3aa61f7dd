#pragma once

#include "engine/assets/Asset.h"

namespace engine {

// A video to play on an object.
class VideoClip : public Asset {
 public:
  float length = 1;  // in seconds
};

}  // namespace engine
