#pragma once

#include <vector>

#include "engine/assets/Sprite.h"
#include "engine/scene/Component.h"

namespace game {

// Carries sprites with a template, for its script.
class UGUIAysnSprite : public Component {
 public:
  std::vector<Own<Sprite>> mSprite;
};

}  // namespace game
