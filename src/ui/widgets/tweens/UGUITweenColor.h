#pragma once

#include "engine/core/math/Math.h"
#include "ui/widgets/tweens/LoopedTween.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// Tints an image from the colour that it has to `to`.
class UGUITweenColor : public LoopedTween {
 public:
  Color from, to;
  Ref<Image> image;      // absent: the one beside it
  bool autoPlay = true;  // whenever it is enabled

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void DoColor();
  void Revert();
  void Pause();
  void Reset();
  void Stop(bool _reset);  // only with `_reset`: no leg follows the running one, which ends at `from`

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Image& Tinted();
  HIDDEN void TintTo(const Color& color);
  void OnComplete();

  bool stop = false;
  bool reset = true;
};

}  // namespace game
