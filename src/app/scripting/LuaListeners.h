#pragma once

#include <vector>

#include "engine/core/Delegate.h"
#include "engine/core/math/Math.h"

namespace game {

// What scripts are told of a unit's way. Those of the timers are in TimerManager.h.
using LuaOnPathFindEndListener =
    engine::Delegate<void(const std::vector<Vector3>& path)>;  // before it starts
using LuaPathNextListener = engine::Delegate<void(const Vector3& nextPathPoint)>;
using LuaPathEndListener = engine::Delegate<void()>;
using LuaBreakPathListener = engine::Delegate<void(const Vector3& pos)>;  // the end that it doesn't reach

}  // namespace game
