#pragma once

#include <initializer_list>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"

namespace engine {

struct NavigationPath {
  enum class Status {
    Complete,
    Partial,  // it ends as near to the target as one can get
    Invalid   // an end isn't on the mesh, or there is no mesh
  };
  Status status = Status::Invalid;
  std::vector<Vector3> corners;  // with both ends; a single one when they are the same
};

// Questions to the navigation mesh of the running NavigationSurface.
class Navigation {
 public:
  static constexpr uint32_t kAllAreas = ~0u;

  // -1 for a name that the mesh doesn't have. Ground is "Walkable" unless a NavigationArea names it
  // otherwise.
  static int AreaNumber(std::string_view name);
  HIDDEN static uint32_t AreaMask(std::initializer_list<std::string_view> names);

  static std::optional<Vector3> NearestPoint(const Vector3& point, float maxDistance,
                                             uint32_t areas = kAllAreas);
  // The shortest way over the given areas; false when it is invalid. A path that is used again keeps its
  // memory.
  static bool FindPath(const Vector3& from, const Vector3& to, uint32_t areas, NavigationPath& path);
};

}  // namespace engine
