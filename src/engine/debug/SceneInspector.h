#pragma once

#include <vector>

#include "engine/core/Object.h"

namespace engine {

class SceneObject;

// Shows the running scene to a developer's tool on another machine. There is no such tool here: what it would
// be told is kept.
class SceneInspector {
 public:
  static void Start();
  static bool IsStarted();
  // Keeps showing an object that stays when another scene replaces this one.
  static void Keep(SceneObject& object);
  static const std::vector<Ref<SceneObject>>& Kept();
};

}  // namespace engine
