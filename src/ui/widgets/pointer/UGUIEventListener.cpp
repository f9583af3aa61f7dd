#include "ui/widgets/pointer/UGUIEventListener.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

UGUIEventListener& UGUIEventListener::Get(SceneObject&) {
  NOT_BUILT_YET();
}

}  // namespace game
