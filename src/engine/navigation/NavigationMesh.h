#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/core/math/Math.h"

class dtNavMesh;

namespace engine {

struct NavigationPath;

// The polygons on which one can walk in a scene. It is authored as <NavigationMesh from="..."/> and baked
// when the content is packed (docs/physics.md). Navigation.h explains the questions.
class NavigationMesh : public Asset {
 public:
  // Raises an Error for bytes that are no baked mesh; `origin` names them.
  HIDDEN NavigationMesh(std::string_view baked, const std::string& origin);
  ~NavigationMesh() override;

  int AreaNumber(std::string_view name) const;
  std::optional<Vector3> NearestPoint(const Vector3& point, float maxDistance, uint32_t areas) const;
  void FindPath(const Vector3& from, const Vector3& to, uint32_t areas, NavigationPath& path) const;

  HIDDEN const dtNavMesh& Polygons() const;

 private:
  struct Search;

  std::unique_ptr<Search> mSearch;
  std::vector<std::string> mAreas;
  Vector3 mReach;  // how far off the mesh the end of a path may be
};

}  // namespace engine
