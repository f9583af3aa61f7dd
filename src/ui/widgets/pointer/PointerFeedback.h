#pragma once

#include "engine/scene/Component.h"

namespace game {

class UGUIButtonScale;
class UGUIPlaySound;

// The base of the listeners that a control's sound and press scale enter themselves in.
class PointerFeedback : public Component {
 public:
  Ref<UGUIPlaySound> sound;
  Ref<UGUIButtonScale> bs;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowPress();
  HIDDEN void ShowRelease();
};

}  // namespace game
