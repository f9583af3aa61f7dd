#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace game {

// Stands in for the player where there is no window. It agrees to the update's download; from there on the
// content's scripts tell it where to tap.
class UnattendedPlayer : public Component {
 public:
  HIDDEN static void Install();

  Delegate<void()> onFrame;

  bool CanTap(SceneObject& widget);  // it is on the screen, and nothing covers its middle
  void Tap(SceneObject& widget);

  void OnFrame() override;
};

}  // namespace game
