/*
 * Calls a function with stored arguments whenever the delay has passed, on game time or unscaled
 * time, as long as Play has switched it on and OnUpdate is called.
 */
#include "app/DelayCall.h"

#include "engine/scene/Time.h"

namespace game {

DelayCall::DelayCall(const OnTick& onTick, float delay, bool once, bool ignoreTimeScale,
                     const ValueList& args)
    : onTick(onTick), mArgs(args), mDelay(delay), mOnce(once), mIgnore(ignoreTimeScale) {}

DelayCall::DelayCall(float delay, bool once, bool ignoreTimeScale, const ValueList& args)
    : DelayCall(OnTick(), delay, once, ignoreTimeScale, args) {}

void DelayCall::SetCall(const OnTick& tick) {
  onTick = tick;
}

void DelayCall::Play() {
  mLoop = true;
}

void DelayCall::Stop() {
  mLoop = false;
}

void DelayCall::Destroy() {
  mLoop = false;
  onTick = nullptr;
}

void DelayCall::OnUpdate() {
  if (!mLoop) return;
  double now = mIgnore ? Time::Unscaled() : Time::Game();
  if (now - mLastTime < mDelay) return;
  // Counts from the actual call, so a late update causes no catching up.
  mLastTime = now;
  if (!onTick) return;
  // Switched off before the call, so the callback can start it again with Play.
  if (mOnce) mLoop = false;
  onTick(mArgs);
}

}  // namespace game
