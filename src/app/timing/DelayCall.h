#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"

namespace game {

// A call after some seconds, once or again and again. Its owner ticks it each frame.
class DelayCall : public engine::Object {
 public:
  using OnTick = engine::Delegate<void(const engine::ValueList& args)>;

  // `ignoreTimeScale` counts real seconds, not the game's.
  DelayCall(const OnTick& onTick, float delay, bool once, bool ignoreTimeScale, const ValueList& args = {});
  DelayCall(float delay, bool once, bool ignoreTimeScale, const ValueList& args = {});

  void SetCall(const OnTick& tick);
  // The delay counts from the last call, and before any call from the start of the client.
  void Play();
  void Stop();
  void Destroy();

  void OnUpdate();

 private:
  OPEN_TO_SCRIPTS;

  OnTick onTick;
  ValueList mArgs;
  float mDelay;
  bool mOnce;
  bool mIgnore;
  bool mLoop = false;
  double mLastTime = 0;
  double mTemp = 0;  // the time at the last tick
};

}  // namespace game
