/*
 * Turns the colliders under a scene object into a BakedNavigation with the help of Recast. Scenery
 * first walks the objects and gathers world-space triangles, each with an area, and a matrix for
 * each shape that counts as solid. Baking then finds the floors where an agent can stand, drops
 * those inside solids, keeps the agent's radius away from borders and builds polygons with their
 * heights. Its steps hand their results on through mFloors, mPolygons and mHeights, so they must
 * run in the order that Bake gives them.
 */
#include "engine/navigation/NavigationBaker.h"

#include <Recast.h>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/math/Geometry.h"
#include "engine/navigation/NavigationSurface.h"
#include "engine/physics/Collider.h"
#include "engine/render/Mesh.h"
#include "engine/render/MeshShape.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

// The colliders as triangles in the world.
struct Scenery {
  // Recast's areas are ours plus 1; its 0 can't be walked on.
  uint8_t AreaCalled(const std::string& name) {
    if (name == "NotWalkable") return RC_NULL_AREA;
    auto found = std::ranges::find(areaNames, name);
    // Names are numbered as they are first met: "Walkable" gives 1, the next new name 2.
    if (found == areaNames.end()) found = areaNames.insert(found, name);
    if (areaNames.size() > BakedNavigation::kMostAreas) throw Error("there are too many areas");
    return uint8_t(found - areaNames.begin() + 1);
  }

  void Add(const SceneObject& object, const NavigationArea* area) {
    // This leaves out the children as well, so below the root an object's own flag is enough.
    if (!object.IsSelfActive()) return;
    // An object's own area replaces the inherited one for itself and its descendants, so it can
    // also bring back a part of an ignored branch.
    if (auto* own = object.Get<NavigationArea>()) area = own;
    for (const Own<Component>& component : object.Components()) {
      auto* collider = dynamic_cast<Collider*>(component.Get());
      if (collider && collider->Enabled() && !collider->IsTrigger() && !(area && area->ignored))
        Add(*collider, AreaCalled(area ? area->name : areaNames.front()));
    }
    const Transform& place = object.GetTransform();
    for (int i = 0; i < place.ChildCount(); ++i) Add(place.Child(i).GetSceneObject(), area);
  }

  void Add(const Collider& collider, uint8_t area) {
    Matrix toWorld = glm::translate(collider.GetTransform().LocalToWorld(), collider.Center());
    if (auto* triangles = dynamic_cast<const MeshCollider*>(&collider)) {
      // A mesh isn't added to `solids`, so floors inside it are kept.
      if (triangles->GetMesh()) Add(*triangles->GetMesh(), toWorld, area);
      return;
    }
    Mesh cube;
    MeshShape().AddTo(cube);
    // Spheres and capsules are baked as the boxes around them.
    solids.push_back(glm::scale(toWorld, SizeOf(collider)));
    Add(cube, solids.back(), area);
  }

  static Vector3 SizeOf(const Collider& collider) {
    if (auto* sphere = dynamic_cast<const SphereCollider*>(&collider)) return Vector3(2 * sphere->Radius());
    // A capsule is never lower than its two caps: radius 0.5 and height 0.6 give a box of 1 by 1
    // by 1.
    if (auto* capsule = dynamic_cast<const CapsuleCollider*>(&collider))
      return {2 * capsule->Radius(), std::max(capsule->Height(), 2 * capsule->Radius()),
              2 * capsule->Radius()};
    return dynamic_cast<const BoxCollider&>(collider).Size();
  }

  void Add(const Mesh& mesh, const Matrix& toWorld, uint8_t area) {
    std::vector<int32_t> added = mesh.Triangles();
    // Reversing the whole list turns each triangle round: 0 1 2 3 4 5 becomes 5 4 3 2 1 0.
    // Otherwise Recast would take mirrored floors for ceilings.
    if (glm::determinant(toWorld) < 0) std::ranges::reverse(added);  // mirrored: the fronts have turned
    // Must come before the points are added: with 24 points present, the mesh's corner 3 becomes
    // 27.
    for (int32_t corner : added) corners.push_back(int(points.size()) + corner);
    for (const Vector3& vertex : mesh.vertices) points.push_back(TransformPoint(toWorld, vertex));
    // Only the new triangles get this area; earlier ones keep theirs.
    areas.resize(corners.size() / 3, area);
  }

  std::vector<Vector3> points;
  std::vector<int> corners;
  std::vector<uint8_t> areas;  // for each triangle
  std::vector<Matrix> solids;  // each makes a box of the cube of size 1
  std::vector<std::string> areaNames{"Walkable"};
};

template <class T>
using RecastPart = std::unique_ptr<T, void (*)(T*)>;

// Recast's steps: from triangles to columns of cells, to the floors in them, to polygons.
class Baking {
 public:
  // Keeps references, so both arguments must outlive it. Headroom is rounded up and climb to the
  // nearest cell: with cells 0.15 high, a height of 2 becomes 14 cells and a climb of 0.4 becomes
  // 3.
  Baking(Scenery& scenery, const NavigationSettings& settings)
      : mScenery(scenery),
        mSettings(settings),
        mHeight(int(std::ceil(settings.agentHeight / settings.cellHeight))),
        mClimb(int(std::round(settings.agentClimb / settings.cellHeight))) {}

  BakedNavigation Bake() {
    FindFloors();
    // Done before the erosion, so that the agent's radius is also kept clear around solids.
    for (const Matrix& solid : mScenery.solids) DropFloorsWithin(solid);
    Check(rcErodeWalkableArea(&mLog, int(std::ceil(mSettings.agentRadius / mSettings.cellSize)), *mFloors));
    MakePolygons();
    return Result();
  }

 private:
  static void Check(bool succeeded) {
    if (!succeeded) throw Error("the ground is too large or too intricate; try a larger cellSize");
  }

  void FindFloors() {
    // Recast reads the points as a plain row of floats. There is at least one, because
    // BakeNavigation refuses scenery without triangles.
    const float* points = &mScenery.points.front().x;
    int pointCount = int(mScenery.points.size()), triangles = int(mScenery.areas.size());
    Vector3 min, max;
    rcCalcBounds(points, pointCount, &min.x, &max.x);
    // Gives even flat ground some depth, and the highest floor room for an agent above it.
    min.y -= mSettings.cellHeight;
    max.y += mSettings.agentHeight;
    constexpr float kMostColumns = 1e8f;
    Vector3 cells = (max - min) / Vector3(mSettings.cellSize, mSettings.cellHeight, mSettings.cellSize);
    // Tested before the conversion to int and the allocation. With a cellSize of 0.05, ground of
    // 1000 by 1000 would make 4e8 columns and is refused.
    Check(cells.x * cells.z < kMostColumns && cells.y < RC_SPAN_MAX_HEIGHT);

    RecastPart<rcHeightfield> columns(rcAllocHeightfield(), rcFreeHeightField);
    // The part of a cell that the conversion cuts off needs a column too: 10.4 cells become 11.
    Check(rcCreateHeightfield(&mLog, *columns, int(cells.x) + 1, int(cells.z) + 1, &min.x, &max.x,
                              mSettings.cellSize, mSettings.cellHeight));
    // Overwrites the areas of triangles that are too steep. They stay in the scenery as obstacles.
    rcClearUnwalkableTriangles(&mLog, mSettings.agentSlope, points, pointCount, mScenery.corners.data(),
                               triangles, mScenery.areas.data());
    // Of two surfaces at one height the later named area counts; otherwise the upper one.
    constexpr int kSameHeight = 1;
    Check(rcRasterizeTriangles(&mLog, points, pointCount, mScenery.corners.data(), mScenery.areas.data(),
                               triangles, *columns, kSameHeight));
    // These rule out floors beside a drop deeper than the climb and floors with too little
    // headroom. They must run before the compact heightfield is built, as it takes over only
    // walkable spans.
    rcFilterLedgeSpans(&mLog, mHeight, mClimb, *columns);
    rcFilterWalkableLowHeightSpans(&mLog, mHeight, *columns);
    Check(rcBuildCompactHeightfield(&mLog, mHeight, mClimb, *columns, *mFloors));
  }

  // Recast sees only surfaces, and so a room in every tall box.
  void DropFloorsWithin(const Matrix& solid) {
    const Bounds cube{Vector3(0), Vector3(0.5f)};
    const Vector3 origin(mFloors->bmin[0], mFloors->bmin[1], mFloors->bmin[2]);
    const Vector3 cell(mFloors->cs, mFloors->ch, mFloors->cs);
    Bounds around = TransformBounds(solid, cube);
    glm::ivec3 first = (around.Min() - origin) / cell, last = (around.Max() - origin) / cell;
    // Testing in the cube's own space makes rotated boxes exact; the bounds above only narrow down
    // the columns.
    Matrix toCube = glm::inverse(solid);
    for (int z = std::max(first.z, 0); z <= std::min(last.z, mFloors->height - 1); ++z) {
      for (int x = std::max(first.x, 0); x <= std::min(last.x, mFloors->width - 1); ++x) {
        const rcCompactCell& column = mFloors->cells[x + z * mFloors->width];
        for (unsigned i = column.index; i < column.index + column.count; ++i) {
          // The probe is half an agent above the floor, 7 cells for a height of 14. Over the
          // ground beneath a tall box it lies inside the box, over the box's top outside, so the
          // top stays walkable.
          Vector3 above = origin + cell * Vector3(x + 0.5f, mFloors->spans[i].y + mHeight / 2, z + 0.5f);
          if (cube.Contains(TransformPoint(toCube, above))) mFloors->areas[i] = RC_NULL_AREA;
        }
      }
    }
  }

  void MakePolygons() {
    // In cells. These are the library's customary values.
    constexpr int kSmallestRegion = 8 * 8, kLargestMergedRegion = 20 * 20, kLongestEdge = 80;
    constexpr float kEdgeError = 1.3f, kHeightSampleDistance = 6, kHeightError = 1;
    // The regions are grown from this distance field, so it comes first.
    Check(rcBuildDistanceField(&mLog, *mFloors));
    Check(rcBuildRegions(&mLog, *mFloors, 0, kSmallestRegion, kLargestMergedRegion));
    RecastPart<rcContourSet> outlines(rcAllocContourSet(), rcFreeContourSet);
    Check(rcBuildContours(&mLog, *mFloors, kEdgeError, kLongestEdge, *outlines));
    Check(rcBuildPolyMesh(&mLog, *outlines, BakedNavigation::kMostCorners, *mPolygons));
    // Recast also succeeds with no polygons, for instance when all ground is too steep.
    if (mPolygons->npolys == 0) throw Error("there is no ground to walk on");
    Check(rcBuildPolyMeshDetail(&mLog, *mPolygons, *mFloors, kHeightSampleDistance * mSettings.cellSize,
                                kHeightError * mSettings.cellHeight, *mHeights));
  }

  BakedNavigation Result() const {
    BakedNavigation baked;
    // Copies raw memory, so each element must be laid out like Recast's: a polygon is 6 corners
    // and then 6 neighbours of 16 bits, which is why MakePolygons passes kMostCorners.
    auto take = [](auto& list, const void* from, int count) {
      list.resize(count);
      std::memcpy(static_cast<void*>(list.data()), from, count * sizeof(list[0]));
    };
    const float *min = mPolygons->bmin, *max = mPolygons->bmax;
    baked.measures = {{min[0], min[1], min[2]}, {max[0], max[1], max[2]}, mSettings.cellSize,
                      mSettings.cellHeight,     mSettings.agentRadius,    mSettings.agentHeight,
                      mSettings.agentClimb};
    baked.areaNames = mScenery.areaNames;
    take(baked.corners, mPolygons->verts, mPolygons->nverts);
    take(baked.polygons, mPolygons->polys, mPolygons->npolys);
    take(baked.areas, mPolygons->areas, mPolygons->npolys);
    // Back from Recast's numbers to indices into areaNames: 1 becomes 0, "Walkable". Cells with
    // area 0 form no polygons, so nothing wraps round.
    for (uint8_t& area : baked.areas) --area;
    take(baked.details, mHeights->meshes, mHeights->nmeshes);
    take(baked.detailPoints, mHeights->verts, mHeights->nverts);
    take(baked.detailTriangles, mHeights->tris, mHeights->ntris);
    return baked;
  }

  Scenery& mScenery;
  const NavigationSettings& mSettings;
  const int mHeight, mClimb;  // the agent's, in cells
  rcContext mLog{false};
  RecastPart<rcCompactHeightfield> mFloors{rcAllocCompactHeightfield(), rcFreeCompactHeightfield};
  RecastPart<rcPolyMesh> mPolygons{rcAllocPolyMesh(), rcFreePolyMesh};
  RecastPart<rcPolyMeshDetail> mHeights{rcAllocPolyMeshDetail(), rcFreePolyMeshDetail};
};

}  // namespace

BakedNavigation BakeNavigation(const SceneObject& root, const NavigationSettings& settings) {
  constexpr float kFinestCell = 0.01f;
  // Put as a negation so that NaN is refused too.
  if (!(settings.cellSize >= kFinestCell && settings.cellHeight >= kFinestCell))
    throw Error("its cells must be {} or larger", kFinestCell);
  Scenery scenery;
  scenery.Add(root, nullptr);
  // Also the case when all colliders are triggers, disabled or ignored.
  if (scenery.areas.empty()) throw Error("there are no colliders");
  return Baking(scenery, settings).Bake();
}

}  // namespace engine
