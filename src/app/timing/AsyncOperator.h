#pragma once

#include <deque>

#include "engine/core/Delegate.h"
#include "engine/core/Markers.h"
#include "engine/core/Value.h"

namespace game {

// A queue of calls that runs one of them every few frames, so that expensive work spreads. The usual way:
//
//   Own<AsyncOperator> ao = AsyncOperator::Retrieve();
//   ao->Push({this, &Panel::ShowLater}, param);
//   ao->SetWaitFrame(1);
//   ao->Play();  // ShowLater ends with ao->Release()
//
// While it runs it keeps itself alive.
class AsyncOperator : public engine::Object {
 public:
  using DelayCall = engine::Delegate<void(const engine::Value& param)>;
  struct AsyncParams {
    DelayCall callback;
    engine::Value oParams;
  };

  // A free one; Release gives it back, with its calls dropped.
  static engine::Own<AsyncOperator> Retrieve();
  static bool Contains(const engine::Own<AsyncOperator>& ao);  // whether it is free
  void Release();

  void Push(const DelayCall& delayCall, const engine::Value& param);
  void Pop(int count);  // drops calls from the front
  void ClearQueue();

  void Play();
  void Stop(bool clearAll);
  READABLE bool Running() const;
  // Frames between two calls: one call runs every WaitFrame + 1 frames.
  READABLE int WaitFrame() const;
  void SetWaitFrame(int value);

 private:
  OPEN_TO_SCRIPTS;

  void OnEnterFrame();

  static inline std::deque<engine::Own<AsyncOperator>> sAsyncOperators;

  int mFrameLoop = 0;
  std::deque<AsyncParams> mDelayCalls;
  HIDDEN engine::Own<AsyncOperator> mItself;  // while it runs
  int mWaitFrame = 2;
};

}  // namespace game
