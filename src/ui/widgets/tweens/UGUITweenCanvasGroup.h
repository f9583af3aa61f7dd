#pragma once

#include "ui/widgets/tweens/NumberTween.h"

namespace engine {
class CanvasGroup;
}  // namespace engine

namespace game {

// Fades the group beside it. The first alpha shows at once, also during the delay.
class UGUITweenCanvasGroup : public NumberTween {
 public:
  Ref<CanvasGroup> group;

  void StartTween(float _from, float _to, const Callback& overcallback = {},
                  const Callback& updatecallback = {});

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Run(float start, float end, const Callback& ended, const Callback& updated) override;
  HIDDEN void ShowValue() override;
};

}  // namespace game
