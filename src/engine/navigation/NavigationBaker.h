#pragma once

#include "engine/core/Markers.h"
#include "engine/navigation/BakedNavigation.h"

namespace engine {

class SceneObject;

// Who is to walk on a mesh, and how finely the ground is looked at. The attributes of <NavigationMesh>.
struct HIDDEN NavigationSettings {
  float agentRadius = 0.3f;
  float agentHeight = 1.6f;
  float agentClimb = 0.5f;
  float agentSlope = 45;  // degrees
  float cellSize = 0.15f;
  float cellHeight = 0.05f;
};

// Finds where one can walk among the colliders of an object and of those below it, which need not be in the
// scene. Triggers and what is switched off don't count, and round colliders count as their boxes. Raises an
// Error when there is no such place, or too much of it.
HIDDEN BakedNavigation BakeNavigation(const SceneObject& root, const NavigationSettings& settings = {});

}  // namespace engine
