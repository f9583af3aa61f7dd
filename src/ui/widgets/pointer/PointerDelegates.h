#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/math/Math.h"

namespace engine {
class PointerEvent;
class SceneObject;
}  // namespace engine

namespace game {

// The first argument is the UI object on which something happened: the listener's, not one hit below it.
using GameObjectDelegate = Delegate<void(SceneObject* object)>;
using GameObjectBoolDelegate = Delegate<void(SceneObject* object, bool pressed)>;
using GameObjectVectorDelegate = Delegate<void(SceneObject* object, PointerEvent* event)>;
using GameObjectPosDelegate = Delegate<void(SceneObject* object, Vector2 pos)>;
using GameObjectBoolPosDelegate = Delegate<void(SceneObject* object, bool pressed, Vector2 pos)>;

// The listener that a control's sound or press scale adds where there is none. An extended one takes drags.
enum class ListenerType { Normal, Extend };

}  // namespace game
