/*
 * Finds ground heights with downward rays and tests routes on the navigation mesh, and joins the
 * two to choose among storeys that lie above each other. The storey questions collect the hits of
 * one ray in mRetPoints, then pick one by height or by a path search. Searches leave their result
 * in the shared navMeshPath and single rays leave theirs in mRaycastHit, so each answer holds only
 * until the next question of its kind.
 */
#include "world/paths/NavMeshDataManager.h"

#include "app/events/RaiseEvent.h"
#include "engine/render/Layers.h"

namespace game {

using PathStatus = NavigationPath::Status;

static const Vector3 kStraightDown = -kUp;

static uint32_t GroundLayers() {
  static const uint32_t layers = Layers::Mask({"Default", "Ground", "Build"});
  return layers;
}

// The height among the wanted points' that is nearest to `height`, the first of equals; else `otherwise`.
template <class Wanted>
static float NearestHeight(const std::vector<Vector3>& points, float height, float otherwise, Wanted wanted) {
  // A single point is returned without asking `wanted`, which saves a path search where there is
  // just one storey.
  if (points.size() == 1) return points[0].y;
  float best = otherwise, least = std::numeric_limits<float>::max();
  // The list is usually the shared mRetPoints. A `wanted` that asked for storeys again would
  // refill it during the loop, so such a callback must not do that.
  for (size_t i = 0; i < points.size(); ++i) {
    Vector3 point = points[i];
    float difference = std::abs(height - point.y);
    // The cheap distance test comes first, because `wanted` may run a path search. For height 10
    // and points at 14, 13 and 7 the differences are 4, 3 and 3: 13 replaces 14, and 7 is skipped
    // since 3 is not less than 3.
    if (difference >= least || !wanted(point)) continue;
    least = difference;
    best = point.y;
  }
  return best;
}

// Writes the first of the points that is wanted, or else `otherwise`.
template <class Wanted>
static bool FirstPoint(const std::vector<Vector3>& points, Vector3 otherwise, Vector3& found, Wanted wanted) {
  for (size_t i = 0; i < points.size(); ++i) {
    Vector3 point = points[i];
    if (!wanted(point)) continue;
    found = point;
    return true;
  }
  found = otherwise;
  return false;
}

void NavMeshDataManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

bool NavMeshDataManager::ApplyGravity() const {
  PATCHABLE(this);
  return mApplyGravity;
}

void NavMeshDataManager::SetApplyGravity(bool value) {
  PATCHABLE(this, value);
  mApplyGravity = value;
  RaiseEvent("SceneApplayGravity", value);
}

std::optional<Vector3> NavMeshDataManager::GroundBelow(const Vector3& point, float lift) {
  // The lift is taken out of the ray's length: with the initial mCheckDistance of 500 and a lift
  // of 100, the ray ends 400 below the point.
  std::optional<RayHit> hit =
      Physics::CastRay(point + kUp * lift, kStraightDown, mCheckDistance, GroundLayers());
  if (!hit) return std::nullopt;
  // Written on a hit only; after a miss it still holds the hit before.
  mRaycastHit = *hit;
  return hit->point;
}

float NavMeshDataManager::GetGroundHeight(const Vector3& worldPoint, float upDistance) {
  PATCHABLE(this, worldPoint, upDistance);
  return GroundBelow(worldPoint, upDistance).value_or(worldPoint).y;
}

float NavMeshDataManager::CheckGroudHeight(const Vector3& worldPoint, float upDistance) {
  PATCHABLE(worldPoint, upDistance);
  // A static method can't read mCheckDistance, so it brings its own length. It also leaves
  // mRaycastHit alone.
  constexpr float kLength = 500;
  std::optional<RayHit> hit =
      Physics::CastRay(worldPoint + kUp * upDistance, kStraightDown, kLength, GroundLayers());
  return hit ? hit->point.y : worldPoint.y;
}

bool NavMeshDataManager::GetGroundHeight(const Vector3& worldPoint, Vector3& outWorldPos) {
  PATCHABLE(this, worldPoint, outWorldPos);
  constexpr float kAboveFeet = 0.5f, kAboveAll = 200;
  // The low ray goes first, so that a roof or bridge overhead isn't taken for the ground while
  // there is a floor underfoot. The high ray is for points that lie below the ground.
  std::optional<Vector3> ground = GroundBelow(worldPoint, kAboveFeet);
  if (!ground) ground = GroundBelow(worldPoint, kAboveAll);
  // Only the height comes from the ray. When both miss, a point at height 30 gives 230 and false,
  // so the caller has to look at the result before using the position.
  outWorldPos = {worldPoint.x, ground ? ground->y : worldPoint.y + kAboveAll, worldPoint.z};
  return ground.has_value();
}

bool NavMeshDataManager::CheckRayPoint(const Vector3& worldPoint, Vector3& outPoint) {
  PATCHABLE(this, worldPoint, outPoint);
  std::optional<Vector3> ground = GroundBelow(worldPoint, mRayHeight);
  if (ground) outPoint = *ground;
  return ground.has_value();
}

const std::vector<Vector3>& NavMeshDataManager::GetAllHitPointsByRay(const Vector3& worldPoint) {
  PATCHABLE(this, worldPoint);
  // The hits go into the fixed buffer mRayCastAll, which has room for 50.
  std::span<RayHit> hits = Physics::CastRayThrough(worldPoint + kUp * mRayHeight, kStraightDown, mRayCastAll,
                                                   mCheckDistance, GroundLayers());
  mRetPoints.clear();
  for (const RayHit& hit : hits) mRetPoints.push_back(hit.point);
  return mRetPoints;
}

float NavMeshDataManager::GetClosestHeightByFoot(const Vector3& worldPoint,
                                                 const std::optional<Vector3>& currPoint) {
  PATCHABLE(this, worldPoint, currPoint);
  return NearestHeight(GetAllHitPointsByRay(worldPoint), worldPoint.y, worldPoint.y,
                       [&](const Vector3& storey) { return !currPoint || ValidPoint(*currPoint, storey); });
}

float NavMeshDataManager::GetAdjustHeight(const Vector3& sourcePsoition, const Vector3& targetPosition) {
  PATCHABLE(this, sourcePsoition, targetPosition);
  // The source's height makes the choice: from height 3, with storeys at 12 and 4 over the target,
  // the answer is 4. The target's own height is used only when the ray hits nothing.
  return NearestHeight(GetAllHitPointsByRay(targetPosition), sourcePsoition.y, targetPosition.y,
                       [](const Vector3&) { return true; });
}

bool NavMeshDataManager::CanWalk(const Vector3& sourcePosition, const Vector3& targetPosition,
                                 Vector3& canWalkPos) {
  PATCHABLE(this, sourcePosition, targetPosition, canWalkPos);
  // The storeys come from the top, so of two that can be reached the upper one wins, even if the
  // lower is closer to the source's height.
  return FirstPoint(
      GetAllHitPointsByRay(targetPosition), targetPosition, canWalkPos,
      [&](const Vector3& storey) { return Search(sourcePosition, storey) != PathStatus::Invalid; });
}

bool NavMeshDataManager::GetCanWalkPoint(const Vector3& sourcePsoition, const Vector3& targetPosition,
                                         Vector3& destPosition) {
  PATCHABLE(this, sourcePsoition, targetPosition, destPosition);
  return FirstPoint(GetAllHitPointsByRay(targetPosition), sourcePsoition, destPosition,
                    [&](const Vector3& storey) { return ValidPointForAutoFight(sourcePsoition, storey); });
}

PathStatus NavMeshDataManager::Search(const Vector3& from, const Vector3& to) {
  // Overwrites navMeshPath. Callers that need the corners must read them before the next search.
  Navigation::FindPath(from, to, Navigation::AreaMask({"Walkable", "FindPath"}), navMeshPath);
  return navMeshPath.status;
}

bool NavMeshDataManager::ValidPoint(const Vector3& sourcePosition, const Vector3& targetPosition) {
  PATCHABLE(this, sourcePosition, targetPosition);
  return Search(sourcePosition, targetPosition) != PathStatus::Invalid;
}

bool NavMeshDataManager::ValidPointForAutoFight(const Vector3& sourcePosition,
                                                const Vector3& targetPosition) {
  PATCHABLE(this, sourcePosition, targetPosition);
  // The search has to stand on the left, as it fills the corners that the right side counts. A
  // path with a single corner has no stretch to walk and is refused.
  return Search(sourcePosition, targetPosition) == PathStatus::Complete && navMeshPath.corners.size() > 1;
}

std::vector<Vector3> NavMeshDataManager::CalculatePath(const Vector3& sourcePosition,
                                                       const Vector3& targetPosition, bool includeFindPath) {
  PATCHABLE(this, sourcePosition, targetPosition, includeFindPath);
  auto onMesh = [&](const Vector3& point) {
    // An end with no mesh within sampleMaxDistance is kept as it is, and the search then decides.
    return Navigation::NearestPoint(point, sampleMaxDistance).value_or(point);
  };
  if (Search(onMesh(sourcePosition), onMesh(targetPosition)) != PathStatus::Complete) return {};
  return navMeshPath.corners;
}

}  // namespace game
