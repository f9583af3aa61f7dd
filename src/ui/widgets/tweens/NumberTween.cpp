/*
 * Plays a number from one end to the other, leg by leg. Play and PlayBack pass the ends to the
 * derived Run, whose work comes back here through StartLeg; each update stores the number before
 * ShowValue draws it.
 */
#include "ui/widgets/tweens/NumberTween.h"

#include "engine/tween/Tweens.h"

namespace game {

void NumberTween::OnFirstFrame() {
  PATCHABLE(this);
  if (PlayAwake) Play();
}

void NumberTween::Play(const Callback& callback, const Callback& updatecallback) {
  PATCHABLE(this, callback, updatecallback);
  Run(from, to, callback, updatecallback);
}
void NumberTween::PlayBack(const Callback& callback, const Callback& updatecallback) {
  PATCHABLE(this, callback, updatecallback);
  Run(to, from, callback, updatecallback);
}
bool NumberTween::isPlaying() const {
  PATCHABLE(this);
  return IsLegPlaying();
}

void NumberTween::StartLeg(float start, float end, const Callback& ended, const Callback& updated) {
  value = start;
  Tween& leg = Tweens::Number(*this, start, end, duration, {this, &NumberTween::OnUpdate});
  mTween = &Follow(leg, {this, &NumberTween::OnComplete}).SetDelay(Delay);
  // An empty callback leaves the earlier one in place, so the legs that OnComplete starts still
  // report to the caller of the first.
  if (ended) OnCompleteCallBack = ended;
  if (updated) OnUpdateCallBack = updated;
}

void NumberTween::OnUpdate(float now) {
  PATCHABLE(this, now);
  value = now;
  ShowValue();
  OnUpdateCallBack();
}

void NumberTween::OnComplete() {
  PATCHABLE(this);
  OnCompleteCallBack();
  Leg next = NextLeg();
  if (next != Leg::None) next == Leg::Back ? PlayBack() : Play();
  Turn(next);
}

}  // namespace game
