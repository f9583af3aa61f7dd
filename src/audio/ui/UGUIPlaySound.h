#pragma once

#include "engine/scene/Component.h"

namespace game {

// The sound of a control. Its pointer listener tells it of every moment; it plays at one of them.
class UGUIPlaySound : public Component {
 public:
  void OnClick();
  void OnPress();
  void OnDragOut();
  void OnEnter();
  void OnExit();
};

}  // namespace game
