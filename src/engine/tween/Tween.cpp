/*
 * Carries a tween through its delay, its passes and its end. While mPlain holds, Advance in the
 * header applies the ease directly; a change that this shortcut would miss clears the flag, so the
 * next step goes through AdvanceInFull. That takes the start value once, counts passes, applies
 * the share, runs the callbacks and decides anew whether the shortcut will do.
 */
#include "engine/tween/Tween.h"

namespace engine {

Tween::Extras& Tween::OwnExtras() {
  if (!mExtras) mExtras = std::make_unique<Extras>();
  mPlain = false;
  return *mExtras;
}

Tween& Tween::SetEase(Ease ease) {
  mEase = ease;
  mPlain = false;
  return *this;
}

Tween& Tween::SetEase(Ease ease, const Curve& curve) {
  if (ease == Ease::Curve) OwnExtras().curve = curve;
  return SetEase(ease);
}

Tween& Tween::SetDelay(float seconds) {
  mDelay = seconds > 0 ? seconds : 0;
  // Before the start value is taken the wait begins anew; later the delay counts from the next
  // rewind.
  if (!mStarted) mElapsed = -mDelay;
  return *this;
}

Tween& Tween::SetClock(Clock clock) {
  mClock = clock;
  return *this;
}

Tween& Tween::SetLoops(int passes, Looping looping) {
  mPasses = passes == 0 ? 1 : passes;
  mLooping = looping;
  return *this;
}

Tween& Tween::SetSnapping(bool toWholeNumbers) {
  mSnaps = toWholeNumbers;
  return *this;
}

Tween& Tween::SetAutoKill(bool whenComplete) {
  mAutoKill = whenComplete;
  return *this;
}

Tween& Tween::OnUpdate(Delegate<void()> callback) {
  OwnExtras().onUpdate = std::move(callback);
  return *this;
}

Tween& Tween::OnComplete(Delegate<void()> callback) {
  // An empty callback clears an earlier one, but isn't worth making the extras for.
  if (callback || mExtras) OwnExtras().onComplete = std::move(callback);
  return *this;
}

void Tween::Play() {
  if (mState == State::Paused) mState = State::Playing;
}

void Tween::Pause() {
  if (mState == State::Playing) mState = State::Paused;
}

void Tween::Restart() {
  Rewind();
  Play();
}

void Tween::Rewind() {
  if (mState == State::Killed || !mTarget) return;
  mState = State::Paused;
  mElapsed = -mDelay;
  mPassesDone = 0;
  mPlain = false;
  // Without a start value there is nothing to apply yet. mStarted stays set, so a restart uses the
  // value first taken.
  if (mStarted) Apply(0);
}

void Tween::Kill(bool complete) {
  if (mState == State::Killed) return;
  // An endless tween has no last pass to jump to, so it is just killed where it is.
  if (complete && mState != State::Complete && mTarget && mPasses > 0) {
    // The end of the last pass, played as usual: AdvanceInFull applies it, and with mAutoKill on
    // it kills the tween before calling onComplete.
    mAutoKill = true;
    mState = State::Playing;
    mElapsed = mDuration;
    mPassesDone = mPasses - 1;
    return AdvanceInFull();
  }
  mState = State::Killed;
  EndReferences();
}

void Tween::AdvanceInFull() {
  if (mElapsed < 0) return;
  if (!std::exchange(mStarted, true)) TakeStart();
  bool done = TakePasses();
  float time = done ? 1 : mElapsed / mDuration;
  // Every second pass runs backwards, so two passes end at share 0, before easing.
  if (mLooping == Looping::Yoyo && mPassesDone % 2 == 1) time = 1 - time;
  bool curved = mEase == Ease::Curve && mExtras && !mExtras->curve.keys.empty();
  mPlain = !curved && mPassesDone == 0 && !(mExtras && mExtras->onUpdate);

  Apply(curved ? mExtras->curve.Evaluate(time) : Eased(mEase, time));
  if (mExtras) mExtras->onUpdate();
  // A rewind in onUpdate, for example, leaves the tween paused with its elapsed time back at the
  // delay.
  if (!done || mState != State::Playing || mElapsed < mDuration) return;  // a callback may have had its say
  mState = State::Complete;
  if (mAutoKill) Kill();
  if (mExtras) mExtras->onComplete();
}

// Moves on to the pass that the elapsed time lies in; true when the last one is over.
bool Tween::TakePasses() {
  if (mElapsed < mDuration) return false;
  // No division by a zero duration: such a tween is over at once, even an endless one.
  if (mDuration <= 0) return true;
  // With a duration of 1, 2.5 elapsed in the first pass reaches 2: of three passes the last is
  // half over.
  double reached = mPassesDone + std::floor(double(mElapsed) / mDuration);
  if (mPasses > 0 && reached >= mPasses) {
    mPassesDone = mPasses - 1;
    return true;
  }
  // An endless tween keeps just whether its pass is odd, which is what Yoyo asks for, so the count
  // can't overflow.
  mPassesDone = int(mPasses > 0 ? reached : std::fmod(reached, 2));
  mElapsed = std::fmod(mElapsed, mDuration);
  return false;
}

}  // namespace engine
