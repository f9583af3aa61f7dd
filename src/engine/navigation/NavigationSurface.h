#pragma once

#include <string>

#include "engine/navigation/NavigationMesh.h"
#include "engine/scene/Component.h"

namespace engine {

// Makes its mesh the one that Navigation asks, while it runs; of several the latest. The mesh lies where it
// was baked, wherever this object is.
class NavigationSurface : public Component {
 public:
  Own<NavigationMesh> mesh;

  static NavigationMesh* CurrentMesh();

  void OnEnabled() override;
  void OnDisabled() override;
};

// Tells the baker what the colliders of its object and of those below are.
class NavigationArea : public Component {
 public:
  std::string name = "Walkable";  // "NotWalkable" is in the way, but no ground
  bool ignored = false;           // neither ground nor in the way
};

}  // namespace engine
