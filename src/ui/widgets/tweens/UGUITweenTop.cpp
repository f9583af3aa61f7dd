/*
 * Writes the number of a NumberTween into the top edge of a rectangle; legs pass from Run through
 * TweenTop to StartLeg.
 */
#include "ui/widgets/tweens/UGUITweenTop.h"

#include "engine/ui/RectTransform.h"

namespace game {

void UGUITweenTop::TweenTop(float _from, float _to, const Callback& overcallback,
                            const Callback& updatecallback) {
  PATCHABLE(this, _from, _to, overcallback, updatecallback);
  StartLeg(_from, _to, overcallback, updatecallback);
}

void UGUITweenTop::Run(float start, float end, const Callback& ended, const Callback& updated) {
  TweenTop(start, end, ended, updated);
}

void UGUITweenTop::ShowValue() {
  // A value of 30 sets y to -30, and x stays.
  if (rect) rect->SetOffsetMax({rect->OffsetMax().x, -value});
}

}  // namespace game
