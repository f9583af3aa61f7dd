#pragma once

#include "engine/assets/Asset.h"

namespace engine {

// A sound. Here only its length is known.
class AudioClip : public Asset {
 public:
  float length = 0;  // seconds
};

}  // namespace engine
