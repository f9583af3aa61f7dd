#pragma once

#include "engine/scene/Component.h"

namespace game {

// Music that plays while its panel is shown.
class UNPATCHABLE UGUIPlayBGM : public Component {
 public:
  void PlayBGM();
  void StopBGM();
};

}  // namespace game
