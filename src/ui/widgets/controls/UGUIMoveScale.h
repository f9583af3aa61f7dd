#pragma once

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

// One finger pans its object and two zoom it, wherever they are on the screen.
class UGUIMoveScale : public Component {
 public:
  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<RectTransform> rect;
  Vector2 firstTouch{0}, secondTouch{0};
  float lastDistance = 0, twoTouchDistance = 0;  // pixels
  bool isTwoTouch = false;
};

}  // namespace game
