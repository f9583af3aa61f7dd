#pragma once

#include "ui/widgets/tweens/NumberTween.h"

namespace game {

// Lowers the top edge of its rectangle by the number.
class UGUITweenTop : public NumberTween {
 public:
  void TweenTop(float _from, float _to, const Callback& overcallback = {},
                const Callback& updatecallback = {});

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Run(float start, float end, const Callback& ended, const Callback& updated) override;
  HIDDEN void ShowValue() override;
};

}  // namespace game
