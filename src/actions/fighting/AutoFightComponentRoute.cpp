/*
 * Leads the role along a list of points and lets it fight wherever enemies are near. Every few
 * frames UpdateAutoPathFight either switches the fight on, breaking off a walk of its own, or
 * sends the role to a point chosen afresh from its position. Arrival comes back through a listener
 * on the MoveComponent, which advances the index and ends the run after the last point.
 * mAutoPathState says that a run is on, and mAutoPathEndEnable lets one arrival count per walk.
 */
#include "actions/fighting/AutoFightComponent.h"
#include "actions/movement/MoveComponent.h"
#include "actions/states/FSMComponent.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

namespace {

constexpr int kRouteFrames = 10;
constexpr float kNearRoutePoint = 10;  // from here the role heads for the next
constexpr float kAtRoutePoint = 1.5f;

std::vector<Vector3> OnTheGround(std::vector<Vector3> points) {
  for (Vector3& point : points) point = OnGround(point);
  return points;
}

// Compares with the best so far. For distances of 5, 3 and 3 the result is 1, or 2 when laterWins,
// which favours progress along the route. An empty list gives 0, which is then no valid index.
int NearestPoint(const std::vector<Vector3>& points, const Vector3& place, bool laterWins) {
  int nearest = 0;
  for (int i = 1; i < int(points.size()); ++i) {
    float distance = glm::distance(points[i], place), least = glm::distance(points[nearest], place);
    if (distance < least || (laterWins && distance == least)) nearest = i;
  }
  return nearest;
}

bool IsLivingMonster(IUnitObject& unit) {
  // Death is read from two places, the unit's own state and its "Dead" property, and either one
  // rules it out.
  if (!unit.DataObject() || !unit.AsNpc() || unit.IsDead() || unit.DataObject()->QueryPropInt("Dead") == 1)
    return false;
  return unit.Script() == GameDefine::NPC_SCRIPT::NormalNpc ||
         unit.Script() == GameDefine::NPC_SCRIPT::SkillNpc;
}

}  // namespace

bool AutoFightComponent::HasNextAutoPathPoint() const {
  PATCHABLE(this);
  return mAutoPathIndex < int(mAutoPathList.size());
}

Vector3 AutoFightComponent::SetVector3YIsZero(const Vector3& pos) const {
  PATCHABLE(this, pos);
  return {pos.x, 0, pos.z};
}

// An index outside the list throws, so callers make sure of it first.
Vector3 AutoFightComponent::RoutePoint(int index) const {
  return OnGround(mAutoPathList.at(index));
}

float AutoFightComponent::DistanceToRoutePoint(int index) const {
  return glm::distance(UnitObject->Position(), RoutePoint(index));
}

void AutoFightComponent::UpdateAutoPathFight() {
  PATCHABLE(this);
  if (!EveryFrames(kRouteFrames) || !UnitObject) return;
  IUnitObject& role = *UnitObject;
  // These tests must precede IsBetweenActions, which uses the AnimatorComponent unchecked.
  if (!role.AnimatorComponent || !role.FSMComponent || !role.FSMComponent->IsIdleOrRunning()) return;
  if (!IsBetweenActions() || role.CantMove()) return;
  if (!mAutoPathState || SceneModeNow() == SceneMode::NormalScene) {
    mAutoFight = mAutoPathState = false;
    return;
  }
  if (EnemiesWithin(SearchRadius()).empty()) return CheckIndexAndAutoPath();
  // Only a walk begun for the route is stopped here. Otherwise the role would run on past the
  // enemies it has just met.
  if (mFindPathToNextPoint) {
    role.StopAutoMove(true, true);
    mFindPathToNextPoint = false;
  }
  if (!mAutoFight) UnitObjectManager::Instance->SetAutoFight(true);
}

void AutoFightComponent::CheckIndexAndAutoPath() {
  PATCHABLE(this);
  IUnitObject& role = *UnitObject;
  // An unfinished walk is left alone, so a new point is chosen only once the role stands free. The
  // empty list has to be ruled out before RoutePoint is called.
  if (role.IsFindingPath() || mAutoPathList.empty()) return;
  ChooseRoutePoint();
  const Vector3 point = RoutePoint(mAutoPathIndex);
  // Already at the chosen point, so no walk is begun and no arrival will be reported.
  if (glm::distance(role.Position(), point) <= kAtRoutePoint) return;
  if (!NavMeshDataManager::Instance->ValidPointForAutoFight(role.Position(), point)) return;

  if (MoveComponent* move = role.MoveComponent.Get()) {
    move->FindingPaths().clear();
    StopListening();  // to a walk that was broken off
    move->pathEndListener += {this, &AutoFightComponent::OnPathEndListener};
    move->breakPathListener += {this, &AutoFightComponent::OnBreakPathListener};
  }
  WalkTo(point, true);
  mAutoPathState = mFindPathToNextPoint = mAutoPathEndEnable = true;
}

// Starts from the nearest point, the later one on a tie. Living monsters may pull the index back;
// without them it moves on when the role has passed that point. At the end it moves on once more
// if the point is already near, but never beyond the last.
void AutoFightComponent::ChooseRoutePoint() {
  const Vector3 place = UnitObject->Position();
  const int last = int(mAutoPathList.size()) - 1;
  mAutoPathIndex = NearestPoint(OnTheGround(mAutoPathList), place, true);
  if (UnitObjectManager::Instance->CheckWatchHasNormalNpc()) {
    CheckBackHasNormalNpc();
  } else if (mAutoPathIndex < last) {
    const Vector3& point = mAutoPathList[mAutoPathIndex];
    // The sign tells on which side of the point the role stands, seen along the next stretch. With
    // the point at x = 0 and the next at x = 10, a role at x = 2 gives 20 and has passed it, while
    // one at x = -2 gives -20 and has not. Zeroing y keeps height out of the product.
    bool isPast = glm::dot(SetVector3YIsZero(place - point), mAutoPathList[mAutoPathIndex + 1] - point) >= 0;
    if (isPast) ++mAutoPathIndex;
  }
  mAutoPathIndex = std::min(mAutoPathIndex, last);
  if (mAutoPathIndex < last && DistanceToRoutePoint(mAutoPathIndex) <= kNearRoutePoint) ++mAutoPathIndex;
}

// Goes back for the earliest monster along the route that still lives.
void AutoFightComponent::CheckBackHasNormalNpc() {
  PATCHABLE(this);
  const std::vector<Vector3> points = OnTheGround(mAutoPathList);
  // The size of the list stands for "none found", as it is one above the highest index.
  int earliest = int(points.size());
  UnitObjectManager::Instance->ForEachUnit([&](IUnitObject& unit) {
    if (IsLivingMonster(unit)) earliest = std::min(earliest, NearestPoint(points, unit.Position(), false));
  });
  // When the role already stands at the monster's point, the index stays at the nearest one, as
  // walking there would change nothing.
  if (earliest < int(points.size()) && DistanceToRoutePoint(earliest) > kAtRoutePoint)
    mAutoPathIndex = earliest;
}

void AutoFightComponent::OnPathEndListener() {
  PATCHABLE(this);
  // The exchange uses up the permission, so a second report for the same walk does nothing. It is
  // not touched when no run is on.
  if (!mAutoPathState || !std::exchange(mAutoPathEndEnable, false)) return;
  if (HasNextAutoPathPoint() && UnitObject && DistanceToRoutePoint(mAutoPathIndex) <= kNearRoutePoint)
    ++mAutoPathIndex;
  // With four points and an arrival near index 3, the index becomes 4, no point is left, and the
  // run and the fight both end. In any other case the next update picks the way onwards.
  if (!HasNextAutoPathPoint()) {
    mAutoPathState = false;
    UnitObjectManager::Instance->SetAutoFight(false);
  }
  StopListening();
}

void AutoFightComponent::OnBreakPathListener(const Vector3& pos) {
  PATCHABLE(this, pos);
}

void AutoFightComponent::StopListening() {
  MoveComponent* move = UnitObject ? UnitObject->MoveComponent.Get() : nullptr;
  if (!move) return;
  move->pathEndListener -= {this, &AutoFightComponent::OnPathEndListener};
  move->breakPathListener -= {this, &AutoFightComponent::OnBreakPathListener};
}

}  // namespace game
