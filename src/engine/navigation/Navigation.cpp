/*
 * Passes questions on to the current NavigationSurface's mesh, which is looked up anew for each.
 * Without a mesh the answers are -1, an empty mask, no point or an invalid path.
 */
#include "engine/navigation/Navigation.h"

#include "engine/navigation/NavigationSurface.h"

namespace engine {

int Navigation::AreaNumber(std::string_view name) {
  NavigationMesh* mesh = NavigationSurface::CurrentMesh();
  return mesh ? mesh->AreaNumber(name) : -1;
}

uint32_t Navigation::AreaMask(std::initializer_list<std::string_view> names) {
  uint32_t mask = 0;
  // Areas 0 and 2 give 0b101. Unknown names add nothing, so the mask may be 0.
  for (std::string_view name : names)
    if (int number = AreaNumber(name); number >= 0) mask |= 1u << number;
  return mask;
}

std::optional<Vector3> Navigation::NearestPoint(const Vector3& point, float maxDistance, uint32_t areas) {
  NavigationMesh* mesh = NavigationSurface::CurrentMesh();
  return mesh ? mesh->NearestPoint(point, maxDistance, areas) : std::nullopt;
}

bool Navigation::FindPath(const Vector3& from, const Vector3& to, uint32_t areas, NavigationPath& path) {
  if (NavigationMesh* mesh = NavigationSurface::CurrentMesh()) {
    mesh->FindPath(from, to, areas, path);
  } else {
    // Clears what an earlier search left in the path.
    path = {};
  }
  return path.status != NavigationPath::Status::Invalid;
}

}  // namespace engine
