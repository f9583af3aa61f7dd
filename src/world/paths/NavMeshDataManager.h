#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/navigation/Navigation.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Component.h"

namespace game {

// Answers where the ground is, by rays straight down, and where units may walk, by the navigation mesh.
class NavMeshDataManager : public Component {
 public:
  static inline Ref<NavMeshDataManager> Instance;
  static inline int INALIDATE_HEIGHT = -10000;

  // Off while a level loads. Setting it raises "SceneApplayGravity", also when it doesn't change.
  READABLE bool ApplyGravity() const;
  void SetApplyGravity(bool value);

  // The ground below a point that is lifted by `upDistance`; the point's own height when there is none.
  float GetGroundHeight(const Vector3& worldPoint, float upDistance = 0.5f);
  static float CheckGroudHeight(const Vector3& worldPoint, float upDistance = 0.5f);
  // Also finds ground that lies above the point.
  bool GetGroundHeight(const Vector3& worldPoint, Vector3& outWorldPos);
  bool CheckRayPoint(const Vector3& worldPoint, Vector3& outPoint);  // the topmost ground

  // The storeys at a point, from the top. The next question about storeys overwrites the list.
  const std::vector<Vector3>& GetAllHitPointsByRay(const Vector3& worldPoint);
  // The storey nearest to the point's height; with `currPoint`, of those to which a path from there leads.
  float GetClosestHeightByFoot(const Vector3& worldPoint,
                               const std::optional<Vector3>& currPoint = std::nullopt);
  float GetAdjustHeight(const Vector3& sourcePsoition,
                        const Vector3& targetPosition);  // nearest to the source's
  // The first storey at the target that is a ValidPoint; else the target.
  bool CanWalk(const Vector3& sourcePosition, const Vector3& targetPosition, Vector3& canWalkPos);
  // The first that is a ValidPointForAutoFight; else the source.
  bool GetCanWalkPoint(const Vector3& sourcePsoition, const Vector3& targetPosition, Vector3& destPosition);

  bool ValidPoint(const Vector3& sourcePosition, const Vector3& targetPosition);  // a part of the way will do
  bool ValidPointForAutoFight(const Vector3& sourcePosition, const Vector3& targetPosition);
  // The corners of the whole way, or none. `includeFindPath` changes nothing.
  std::vector<Vector3> CalculatePath(const Vector3& sourcePosition, const Vector3& targetPosition,
                                     bool includeFindPath = true);

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN std::optional<Vector3> GroundBelow(const Vector3& point, float lift);
  HIDDEN NavigationPath::Status Search(const Vector3& from, const Vector3& to);

  float mRayHeight = 100;
  float mCheckDistance = 500;
  RayHit mRaycastHit;
  std::array<RayHit, 50> mRayCastAll;
  std::vector<Vector3> mRetPoints;
  bool mApplyGravity = false;
  NavigationPath navMeshPath;
  float sampleMaxDistance = 1;  // how far a path's ends are moved onto the mesh
};

}  // namespace game
