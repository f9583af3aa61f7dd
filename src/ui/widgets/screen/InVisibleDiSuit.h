#pragma once

#include "engine/scene/Component.h"

namespace game {

// Stretches its object, made for a screen of the standard size, to this screen's width, once.
class UNPATCHABLE InVisibleDiSuit : public Component {
 public:
  int mStandW = 1280;
  int mStandH = 720;

  void OnFirstFrame() override;
};

}  // namespace game
