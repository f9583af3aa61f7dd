#pragma once

#include "ui/panels/IView.h"

namespace game {

// The panel with the joystick and the skill buttons.
class JoyStickPanel : public IView {
 public:
  void OnDisConnectBuffClear();
};

}  // namespace game
