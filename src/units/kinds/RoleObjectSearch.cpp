/*
 * Finds the enemy that the role should lock on to. SetLockData first loads the shape and size of
 * the search area for a model; the search methods then fetch candidates from UnitObjectManager in
 * a sector, circle or rectangle. BestCandidate picks among them by distance or by angle to the
 * role's heading, after sight and side have been checked. The search by angle prefers players
 * named in the role's enemy record.
 */
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/scene/Transform.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"

namespace game {

namespace {

// Of the candidates that `accepts`, the first with the least `measure`.
template <class Accepts, class Measure>
IUnitObject* BestCandidate(const UnitObjectManager::Units& candidates, Accepts accepts, Measure measure) {
  IUnitObject* best = nullptr;
  float least = 0;
  for (size_t i = 0; i < candidates.size(); ++i) {
    IUnitObject* candidate = candidates[i].Get();
    if (!candidate) continue;
    // The measure is compared first, so `accepts` runs just for candidates that would win. The
    // strict comparison keeps the earlier one on a tie: distances 5, 3, 3 yield the second.
    if (float value = measure(*candidate); (!best || value < least) && accepts(*candidate))
      best = candidate, least = value;
  }
  return best;
}

UnitObjectManager::Units& EnemiesInSectorOf(RoleObject& role) {
  return UnitObjectManager::Instance->GetEnemysInSector(&role, role.Position(), role.Transform()->Forward(),
                                                        role.mLockRad, role.mLockAngle, false);
}

// Drops the height, so that slopes don't count in the angle between two headings.
Vector2 HeadingOf(const Vector3& direction) {
  Vector3 level = Normalized({direction.x, 0, direction.z});
  return {level.x, level.z};
}

}  // namespace

// Reads one comma-separated row in the order of the enum. An empty row leaves all the earlier lock
// data unchanged.
void RoleObject::SetLockData(const std::string& modelId) {
  PATCHABLE(this, modelId);
  enum { kSectorRadius, kSectorAngle, kCircleRadius, kForm, kWidth, kLength, kWaitFrames, kFields };
  auto fields = ReadDelimited<std::vector<std::string>>(GameData::GetGameData(modelId), ",");
  if (fields.empty()) return;
  // Makes all seven indices valid for a short row and drops surplus fields.
  fields.resize(kFields);
  mLockRad = GameTools::FloatParse(fields[kSectorRadius]);
  mLockAngle = GameTools::FloatParse(fields[kSectorAngle]);
  mRangeRad = GameTools::FloatParse(fields[kCircleRadius]);
  mRangeType = GameTools::IntParse(fields[kForm]) == 1;
  // Form 1 searches by sector and leaves the rectangle's values as they were; any other form loads
  // them.
  if (!mRangeType) {
    mRectWidth = float(GameTools::IntParse(fields[kWidth]));
    mRectHeight = float(GameTools::IntParse(fields[kLength]));
    mDisableLockIndex = mDisableLockFrame = GameTools::IntParse(fields[kWaitFrames]);
  }
  mLockFrame = GameTools::IntParse(GameData::GetGameData("LockFrame"));
}

// Gives the elevation of the enemy in degrees, negative when it is lower. An enemy 4 away and 3
// higher has a direction with y = 0.6, about 37 degrees.
float RoleObject::GetLockDegree(IUnitObject& enemy) const {
  PATCHABLE(this, enemy);
  Vector3 direction = Normalized(enemy.Position() - Position());
  // Rounding can push y slightly past 1, where asin has no result.
  return glm::degrees(std::asin(std::clamp(direction.y, -1.0f, 1.0f)));
}

bool RoleObject::IsInSight(IUnitObject& unit) const {
  return unit.Transform() && unit.SelfVisible() && std::abs(GetLockDegree(unit)) <= mDegree;
}

// For NPCs the manager decides whether they can be attacked; any other unit is allowed unless it
// is a teammate.
bool RoleObject::MayLock(IUnitObject& unit) {
  if (!IsInSight(unit)) return false;
  return unit.AsNpc() ? UnitObjectManager::Instance->ExclusiveCanBeAttack(this, &unit) : !IsTeammate(unit);
}

IUnitObject* RoleObject::NearestOf(const std::vector<Ref<IUnitObject>>& enemies) {
  return BestCandidate(
      enemies, [&](IUnitObject& enemy) { return MayLock(enemy); },
      [from = Position()](IUnitObject& enemy) { return distance(from, enemy.Position()); });
}

// The circle uses mRangeRad, the sector mLockRad and mLockAngle. The role must have a Transform.
IUnitObject* RoleObject::GetNearestEnemyInRange(bool circle) {
  PATCHABLE(this, circle);
  if (!circle) return NearestOf(EnemiesInSectorOf(*this));
  return NearestOf(UnitObjectManager::Instance->GetEnemysInCircle(this, Position(), Transform()->Forward(),
                                                                  mRangeRad, 0, true, false));
}

IUnitObject* RoleObject::GetNearestEnemyInRect(engine::Transform* t, float w, float h) {
  PATCHABLE(this, t, w, h);
  if (!t || w <= 0 || h <= 0) return nullptr;  // an archer's lock data have no rectangle
  return NearestOf(UnitObjectManager::Instance->GetEnemysInRect(*this, t->Forward(), w, h, false));
}

IUnitObject* RoleObject::SearchAlongJoystick() {
  return mRangeType ? GetNearestEnemyInRange(false)
                    : GetNearestEnemyInRect(JoyLockTrans(), mRectWidth, mRectHeight);
}

// A recorded adversary in the sector wins whatever its angle; otherwise the smallest turn from the
// role's heading decides.
IUnitObject* RoleObject::GetAngleNestEnemyInRange() {
  PATCHABLE(this);
  if (!Transform()) return nullptr;
  const UnitObjectManager::Units& enemies = EnemiesInSectorOf(*this);
  if (IUnitObject* adversary = CheckIsHaveAdversary(enemies)) return adversary;
  temp1 = HeadingOf(Transform()->Forward());
  return BestCandidate(
      enemies, [&](IUnitObject& enemy) { return MayLock(enemy); },
      [&](IUnitObject& enemy) {
        temp2 = HeadingOf(enemy.Position() - Position());
        return AngleBetween({temp1, 0}, {temp2, 0});
      });
}

IUnitObject* RoleObject::CheckIsHaveAdversary(const std::vector<Ref<IUnitObject>>& enemies) {
  PATCHABLE(this, enemies);
  auto isAdversary = [&](IUnitObject& enemy) {
    return enemy.AsPlayer() && IsInSight(enemy) && CheckIsAdversaryByName(enemy.XName);
  };
  // With a constant measure no later candidate is less, so the first match is returned.
  return BestCandidate(enemies, isAdversary, [](IUnitObject&) { return 0.0f; });
}

bool RoleObject::CheckIsAdversaryByName(const std::string& name) const {
  PATCHABLE(this, name);
  constexpr int kNameColumn = 1;
  return RecordHas(MirrorOf(*this), "EnemyRecord", kNameColumn, name);
}

}  // namespace game
