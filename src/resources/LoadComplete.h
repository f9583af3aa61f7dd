#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"

namespace game {

// Receives what was loaded, or nothing when that failed, and the user data given with the request. A template
// of scene objects arrives as a SceneObject outside any scene, for SceneObject::Copy. Whoever uses the asset
// beyond the call keeps the Own: the caches let go of theirs when the level changes.
using LoadComplete = engine::Delegate<void(const engine::Own<engine::Object>& o, const engine::Value& obj)>;

using LoadSceneComplete = engine::Delegate<void()>;
using PrepareComplete = engine::Delegate<void()>;
using PrepareError = engine::Delegate<void()>;

}  // namespace game
