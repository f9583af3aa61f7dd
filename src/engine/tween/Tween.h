#pragma once

#include <memory>

#include "engine/core/Delegate.h"
#include "engine/core/Markers.h"
#include "engine/core/math/Curve.h"
#include "engine/tween/Ease.h"

namespace engine {

// A change of a value over time, started through Tweens. It takes its start value when its delay is over, and
// ends when it is complete or its target is gone: keep a Ref, which is absent from then on.
class Tween : public Object {
 public:
  enum class Clock { Game, Real, Physics };
  enum class Looping { Restart, Yoyo };

  // Settings, to be chained right after the start.
  Tween& SetEase(Ease ease);
  Tween& SetEase(Ease ease, const Curve& curve);  // the curve counts with Ease::Curve
  Tween& SetDelay(float seconds);
  Tween& SetClock(Clock clock);
  Tween& SetLoops(int passes, Looping looping = Looping::Restart);  // negative: for ever
  Tween& SetSnapping(bool toWholeNumbers);                          // of positions and sizes
  Tween& SetAutoKill(bool whenComplete);                            // off: it stays to be restarted
  Tween& OnUpdate(Delegate<void()> callback);
  Tween& OnComplete(Delegate<void()> callback);

  READABLE bool IsPlaying() const { return mState == State::Playing; }  // also during its delay
  READABLE bool IsComplete() const { return mState == State::Complete; }
  void Play();
  void Pause();
  void Restart();  // from its start value, with its delay
  void Rewind();   // the same, but paused
  void Kill(bool complete = false);

 protected:
  Tween() = default;

  virtual void TakeStart() = 0;
  virtual void Apply(float share) = 0;
  bool Snaps() const { return mSnaps; }

 private:
  friend class Tweens;
  enum class State : uint8_t { Playing, Paused, Complete, Killed };

  void Advance(float seconds) {
    mElapsed += seconds;
    mPlain&& mElapsed < mDuration ? Apply(Eased(mEase, mElapsed / mDuration)) : AdvanceInFull();
  }
  void AdvanceInFull();
  bool TakePasses();

  // What each frame reads comes first.
  Ref<Object> mTarget;
  float mElapsed = 0;  // within the pass; negative during the delay
  float mDuration = 0;
  Ease mEase = Ease::OutQuad;
  Clock mClock = Clock::Game;
  State mState = State::Playing;
  bool mPlain = false;  // in its first pass, with no curve and no callback for each update
  bool mStarted = false, mSnaps = false, mAutoKill = true;
  Looping mLooping = Looping::Restart;
  int mPasses = 1, mPassesDone = 0;
  float mDelay = 0;
  struct Extras {
    Curve curve;
    Delegate<void()> onUpdate, onComplete;
  };
  Extras& OwnExtras();
  std::unique_ptr<Extras> mExtras;  // few have any
};

}  // namespace engine
