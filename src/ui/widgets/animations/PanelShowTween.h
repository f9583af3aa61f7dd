#pragma once

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {
class CanvasGroup;
class RectTransform;
}  // namespace engine

namespace game {

// A panel's entrance: it fades in while it slides, in real time. From hidden: ResetPanel, then Play.
class PanelShowTween : public Component {
 public:
  bool bPlay = false;
  bool bReset = false;  // it hides again as soon as it has arrived
  bool bDelay = false;  // or after `hideDelay` seconds of game time
  float hideDelay = 0;
  float fadeSpeed = 2;       // alpha a second
  Vector2 moveSpeed{0, 61};  // the whole slide
  Vector2 normal{0, 61};     // units a second

  void OnCreated() override;
  void OnFrame() override;
  void Play();
  void ResetPanel();

 private:
  OPEN_TO_SCRIPTS;

  Ref<CanvasGroup> mGroup;
  Ref<RectTransform> mRect;
  Vector2 mPos{0}, tempMove{0};
  float delayTime = 0;
};

}  // namespace game
