/*
 * Compares a clock with the time of the last call on every OnUpdate and calls the delegate with
 * the stored arguments once the delay has passed. Play and Stop only switch the ticking and leave
 * that time alone.
 */
#include "app/timing/DelayCall.h"

#include "engine/scene/Time.h"

namespace game {

DelayCall::DelayCall(const OnTick& onTick, float delay, bool once, bool ignoreTimeScale,
                     const ValueList& args)
    : onTick(onTick), mArgs(args), mDelay(delay), mOnce(once), mIgnore(ignoreTimeScale) {
  PATCHABLE_CONSTRUCTOR(this, onTick, delay, once, ignoreTimeScale, args);
}

DelayCall::DelayCall(float delay, bool once, bool ignoreTimeScale, const ValueList& args)
    : mArgs(args), mDelay(delay), mOnce(once), mIgnore(ignoreTimeScale) {
  PATCHABLE_CONSTRUCTOR(this, delay, once, ignoreTimeScale, args);
}

void DelayCall::SetCall(const OnTick& tick) {
  PATCHABLE(this, tick);
  onTick = tick;
}

void DelayCall::Play() {
  PATCHABLE(this);
  mLoop = true;
}

void DelayCall::Stop() {
  PATCHABLE(this);
  mLoop = false;
}

void DelayCall::Destroy() {
  // The callback is gone as well, so Play alone brings no more calls; it takes a SetCall too.
  PATCHABLE(this);
  mLoop = false;
  onTick = nullptr;
}

void DelayCall::OnUpdate() {
  PATCHABLE(this);
  if (!mLoop) return;
  mTemp = mIgnore ? Time::Unscaled() : Time::Game();
  // With a delay of 5 and the last call at 20, a tick at 24.9 returns here and one at 25 goes on.
  if (mTemp - mLastTime < mDelay) return;
  mLastTime = mTemp;
  if (!onTick) return;
  // Cleared before the call, so that the callback can use Play to start the delay again.
  if (mOnce) mLoop = false;
  onTick(mArgs);
}

}  // namespace game
