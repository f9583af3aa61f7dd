#pragma once

#include "engine/core/Delegate.h"

namespace engine {
class SceneObject;
}

namespace game {

// Receives the UI object on which something happened.
using GameObjectDelegate = engine::Delegate<void(engine::SceneObject* object)>;

}  // namespace game
