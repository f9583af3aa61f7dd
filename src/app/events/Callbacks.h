#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"

namespace game {

// The callback types that many subsystems pass around.
using VoidDelegate = engine::Delegate<void()>;
using Callback = engine::Delegate<void()>;
using IntDelegate = engine::Delegate<void(int index)>;
using ObjectDelegate = engine::Delegate<void(const engine::Value& object)>;

}  // namespace game
