#pragma once

#include "units/manager/UnitObjectManager.h"

namespace game {

// The questions to the registry, each one pass in its order. A test takes a present unit. They go by
// position, so a test that a script has patched may even change the registry.

inline bool IsPlaced(const IUnitObject& unit) {
  return unit.Transform() && unit.DataObject();
}

template <class Test>
IUnitObject* FirstUnit(const UnitObjectManager& manager, Test test) {
  for (size_t i = 0; i < manager.UnitObjectDic.size(); ++i)
    if (IUnitObject* unit = manager.UnitObjectDic.nth(i)->second.Get(); unit && test(*unit)) return unit;
  return nullptr;
}

// Appends to `found`.
template <class Test>
UnitObjectManager::Units& CollectUnits(const UnitObjectManager& manager, UnitObjectManager::Units& found,
                                       Test test) {
  FirstUnit(manager, [&](IUnitObject& unit) {
    if (test(unit)) found.push_back(&unit);
    return false;
  });
  return found;
}

template <class Test>
UnitObjectManager::Units AllUnits(const UnitObjectManager& manager, Test test) {
  UnitObjectManager::Units found;
  CollectUnits(manager, found, test);
  return found;
}

// Of the units that pass test(unit, distance), the nearest to `from`, and of those the first. Null without
// `from`. The test is only put to those that would be the nearest so far.
template <class Test>
IUnitObject* NearestOfAll(const UnitObjectManager& manager, const IUnitObject* from, Test test) {
  if (!from) return nullptr;
  const Vector3 origin = from->Position();
  IUnitObject* nearest = nullptr;
  float least = 0;
  FirstUnit(manager, [&](IUnitObject& unit) {
    float away = distance(origin, unit.Position());
    if ((!nearest || away < least) && test(unit, away)) nearest = &unit, least = away;
    return false;
  });
  return nearest;
}

// Of the placed ones.
template <class Test>
IUnitObject* NearestUnit(const UnitObjectManager& manager, const IUnitObject* from, Test test) {
  return NearestOfAll(manager, from,
                      [&](IUnitObject& unit, float away) { return IsPlaced(unit) && test(unit, away); });
}

template <class Test>
IUnitObject* NearestToRole(const UnitObjectManager& manager, Test test) {
  return NearestUnit(manager, manager.mRoleObject.Get(), test);
}

}  // namespace game
