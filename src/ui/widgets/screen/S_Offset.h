#pragma once

#include "engine/scene/Component.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

// Shifts its rectangle sideways on very wide screens, once.
class UNPATCHABLE S_Offset : public Component {
 public:
  int mOffset = 0;
  Ref<RectTransform> mRect;

  void OnFirstFrame() override;
};

}  // namespace game
