#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace game {

// Stands in for the player where there is no window. It agrees to the update's download; from there on a
// script of content/lua/tour/ tells it where to tap.
class UnattendedPlayer : public Component {
 public:
  HIDDEN static void Install(const std::string& script);

  std::string script;
  Delegate<void()> onFrame;

  bool CanTap(SceneObject& widget);  // it is on the screen, and nothing covers its middle
  void Tap(SceneObject& widget);
  static Vector2 MiddleOf(const SceneObject& widget);  // on the screen
  void GiveUp(const std::string& why);                 // the client ends, as failed

  HIDDEN static inline bool gaveUp = false;

  void OnFrame() override;
};

}  // namespace game
