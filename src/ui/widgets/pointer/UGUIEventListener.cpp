#include "ui/widgets/pointer/UGUIEventListener.h"

#include "engine/scene/SceneObject.h"

namespace game {

UGUIEventListener& UGUIEventListener::Get(SceneObject& go) {
  PATCHABLE(go);
  return go.GetOrAdd<UGUIEventListener>();
}

}  // namespace game
