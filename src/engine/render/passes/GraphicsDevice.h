#pragma once

#include "engine/core/Object.h"

namespace engine {

// What the phone's graphics can do, as it stands here or as a test sets it.
class GraphicsDevice : public Object {
 public:
  static GraphicsDevice& Current() {
    static GraphicsDevice device;
    return device;
  }

  bool imageEffects = true;
  bool computeShaders = true;
  bool halfFloatTargets = true;
  bool depthTargets = true;
  bool linearColors = false;  // else it works in gamma space
  int shaderLevel = 45;
};

}  // namespace engine
