/*
 * Answers where one can walk with Detour, from a mesh that was baked beforehand. The constructor
 * reads the bytes, and Build turns them into Detour's own tile, once. After that each question
 * first goes through Nearest, which snaps a point to a polygon and also sets the filter of
 * permitted areas that the path search then uses. The const questions write to the filter and the
 * buffers of the one Search they share, so two of them must not run on a mesh at the same time.
 */
#include "engine/navigation/NavigationMesh.h"

#include <DetourNavMeshBuilder.h>
#include <DetourNavMeshQuery.h>

#include "engine/assets/AssetFormat.h"
#include "engine/navigation/BakedNavigation.h"
#include "engine/navigation/Navigation.h"

namespace engine {

// Lives on the heap behind a pointer, which keeps Detour's types out of the header and makes its
// large result buffers a single allocation for the life of the mesh.
struct NavigationMesh::Search {
  static constexpr int kMostVisited = 16384, kLongestPath = 2048, kMostCorners = 512;

  struct Place {
    dtPolyRef polygon = 0;  // for none
    Vector3 point;
  };

  // Detour copies what `from` points to into `data`, so `baked` and `flags` need to live only for
  // this call. Each front() needs its list to have at least one element.
  void Build(const BakedNavigation& baked) {
    // A polygon's flags are the bit of its area, so that Detour's filter takes a mask of areas.
    std::vector<uint16_t> flags;
    // Area 3 gives 1 << 3 = 8. The flags have 16 bits, so only areas 0 to 15 can be told apart.
    for (uint8_t area : baked.areas) flags.push_back(1 << area);
    dtNavMeshCreateParams from{};
    from.verts = baked.corners.front().data();
    from.vertCount = int(baked.corners.size());
    from.polys = baked.polygons.front().corners.data();
    from.polyCount = int(baked.polygons.size());
    from.nvp = BakedNavigation::kMostCorners;
    from.polyFlags = flags.data();
    from.polyAreas = baked.areas.data();
    from.detailMeshes = &baked.details.front().firstPoint;
    from.detailVerts = &baked.detailPoints.front().x;
    from.detailVertsCount = int(baked.detailPoints.size());
    from.detailTris = baked.detailTriangles.front().points.data();
    from.detailTriCount = int(baked.detailTriangles.size());
    std::memcpy(from.bmin, &baked.measures.min, sizeof(from.bmin));
    std::memcpy(from.bmax, &baked.measures.max, sizeof(from.bmax));
    from.cs = baked.measures.cellSize;
    from.ch = baked.measures.cellHeight;
    from.walkableRadius = baked.measures.agentRadius;
    from.walkableHeight = baked.measures.agentHeight;
    from.walkableClimb = baked.measures.agentClimb;
    from.buildBvTree = true;

    unsigned char* data = nullptr;
    int size = 0;
    // Once init succeeds, DT_TILE_FREE_DATA makes the mesh the owner of the data. Until then it is
    // ours, hence the dtFree on failure, which accepts null as well.
    if (!dtCreateNavMeshData(&from, &data, &size) ||
        dtStatusFailed(mesh.init(data, size, DT_TILE_FREE_DATA))) {
      dtFree(data);
      throw Error("its polygons make no navigation mesh");
    }
    // The query keeps a pointer to the mesh. That is why `mesh` is declared before it, and so
    // destroyed after it, and why a Search must stay where it was built.
    query.init(&mesh, kMostVisited);
  }

  // Looks in a box that extends by `reach` to each side of the point. The result has polygon 0
  // when nothing permitted lies in it, and its point means something only otherwise.
  Place Nearest(const Vector3& point, const Vector3& reach, uint32_t areas) {
    constexpr float kFarthest = 1e5f;
    filter.setIncludeFlags(uint16_t(areas));
    Place place;
    // An endless reach is allowed and is cut to a finite box here. The comparison below is false
    // for NaN too, so such a point finds nothing.
    Vector3 within = glm::min(reach, Vector3(kFarthest));
    if (glm::length(point) < kFarthest)
      query.findNearestPoly(&point.x, &within.x, &filter, &place.polygon, &place.point.x);
    return place;
  }

  dtNavMesh mesh;
  dtNavMeshQuery query;
  dtQueryFilter filter;
  std::array<dtPolyRef, kLongestPath> polygons;
  std::array<Vector3, kMostCorners> corners;
};

NavigationMesh::NavigationMesh(std::string_view bytes, const std::string& origin)
    : mSearch(std::make_unique<Search>()) {
  // The errors of Read and Build don't know where the bytes came from, so the origin is put in
  // front of them here.
  try {
    BakedNavigation baked = BakedNavigation::Read(bytes);
    mSearch->Build(baked);
    mAreas = std::move(baked.areaNames);
    // The mesh keeps the agent's radius from walls and edges, where one may stand all the same.
    float sideways = baked.measures.agentRadius + 2 * baked.measures.cellSize;
    // With a radius of 0.3 and cells of 0.15 the reach is 0.6 to each side, and the agent's height
    // up and down.
    mReach = {sideways, baked.measures.agentHeight, sideways};
  } catch (const Error& error) {
    throw Error("{}: {}", origin, error.what());
  }
}

// Defined here because the unique_ptr can only delete a Search whose full type is known.
NavigationMesh::~NavigationMesh() = default;

// The number is the name's place in the baked list, or -1 for a name that isn't in it, which must
// not be used as a shift.
int NavigationMesh::AreaNumber(std::string_view name) const {
  auto found = std::ranges::find(mAreas, name);
  return found == mAreas.end() ? -1 : int(found - mAreas.begin());
}

std::optional<Vector3> NavigationMesh::NearestPoint(const Vector3& point, float maxDistance,
                                                    uint32_t areas) const {
  // Written with a negation so that NaN is turned away along with negative distances.
  if (!(maxDistance >= 0)) return std::nullopt;
  Search::Place place = mSearch->Nearest(point, Vector3(maxDistance), areas);
  // The search covered a box, whose corners are farther away than its sides: with a distance of 1,
  // a place 0.9 off along both X and Z is found, but is 1.27 away and doesn't count.
  if (!place.polygon || glm::distance(place.point, point) > maxDistance) return std::nullopt;
  return place.point;
}

void NavigationMesh::FindPath(const Vector3& from, const Vector3& to, uint32_t areas,
                              NavigationPath& path) const {
  // Set first, so that each early return leaves an invalid path without corners rather than the
  // previous answer.
  path.status = NavigationPath::Status::Invalid;
  path.corners.clear();
  Search& search = *mSearch;
  Search::Place start = search.Nearest(from, mReach, areas), end = search.Nearest(to, mReach, areas);
  if (!start.polygon || !end.polygon) return;

  int length = 0;
  // When the end can't be reached, Detour gives the way to the polygon that it found nearest to
  // it, so a last polygon other than the end's marks a partial path.
  search.query.findPath(start.polygon, end.polygon, &start.point.x, &end.point.x, &search.filter,
                        search.polygons.data(), &length, Search::kLongestPath);
  if (length == 0) return;
  dtPolyRef last = search.polygons[length - 1];
  Vector3 goal = end.point;
  // The goal has to lie on the last polygon of the corridor, so for a partial path the end is
  // moved to the closest point there.
  if (last != end.polygon) search.query.closestPointOnPoly(last, &end.point.x, &goal.x, nullptr);

  int count = 0;
  search.query.findStraightPath(&start.point.x, &goal.x, search.polygons.data(), length,
                                &search.corners.front().x, nullptr, nullptr, &count, Search::kMostCorners);
  if (count == 0) return;
  path.corners.assign(search.corners.begin(), search.corners.begin() + count);
  // A full corner buffer may have cut the path short, so it counts as partial even if the corridor
  // reaches the end.
  bool arrives = last == end.polygon && count < Search::kMostCorners;
  path.status = arrives ? NavigationPath::Status::Complete : NavigationPath::Status::Partial;
}

const dtNavMesh& NavigationMesh::Polygons() const {
  return mSearch->mesh;
}

static AssetFormat::Maker ReadNavigationMesh(std::string content, const std::string& origin) {
  // Only keeps the content; it is parsed when the maker is called, and its errors come up then.
  // The mesh refers to no other assets.
  return [content = std::move(content), origin](const Own<AssetReferences>&) {
    return Make<NavigationMesh>(content, origin);
  };
}

static const AssetFormat kNavigationFormat("NavigationMesh", ReadNavigationMesh);

}  // namespace engine
