/*
 * Keeps the running surfaces in the order in which they were enabled and answers with the mesh of
 * the last, so disabling that one brings back its predecessor's.
 */
#include "engine/navigation/NavigationSurface.h"

namespace engine {

static std::vector<NavigationSurface*>& RunningSurfaces() {
  static auto& surfaces = *new std::vector<NavigationSurface*>;  // outlives the scene
  return surfaces;
}

NavigationMesh* NavigationSurface::CurrentMesh() {
  return RunningSurfaces().empty() ? nullptr : RunningSurfaces().back()->mesh.Get();
}

void NavigationSurface::OnEnabled() {
  RunningSurfaces().push_back(this);
}

void NavigationSurface::OnDisabled() {
  std::erase(RunningSurfaces(), this);
}

}  // namespace engine
