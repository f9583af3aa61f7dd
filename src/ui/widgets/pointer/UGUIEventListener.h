#pragma once

#include "engine/scene/Component.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// Reports the pointer events of a UI object.
class UGUIEventListener : public Component {
 public:
  GameObjectDelegate onClick;

  static UGUIEventListener& Get(SceneObject& go);
};

}  // namespace game
