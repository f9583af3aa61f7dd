#pragma once

#include "engine/assets/Texture.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// A text over everything else on the screen, which the user can edit. For developers' tools.
class TextArea : public Component {
 public:
  std::string text;
  Vector2 position{0};  // in pixels from the upper left corner of the screen
  Vector2 size{100};
  int32_t fontSize = 14;
  Color color{1, 1, 1, 1};
  Own<Texture> background;
};

}  // namespace engine
