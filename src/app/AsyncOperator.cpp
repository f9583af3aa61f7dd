/*
 * Runs queued calls one at a time, with a pause of some frames between them. Play subscribes to
 * the updater's frame event, and OnEnterFrame counts frames and takes the next call from the
 * front. It stops itself when a turn finds the queue empty, so later pushes need another Play.
 * Released operators wait in a shared list for Retrieve to hand out again.
 */
#include "app/AsyncOperator.h"

#include "app/NoneDisplayUpdaterManager.h"

namespace game {

Own<AsyncOperator> AsyncOperator::Retrieve() {
  if (sAsyncOperators.empty()) return Make<AsyncOperator>();
  Own<AsyncOperator> free = std::move(sAsyncOperators.front());
  sAsyncOperators.pop_front();
  return free;
}

bool AsyncOperator::Contains(const AsyncOperator& ao) {
  return std::ranges::any_of(sAsyncOperators, [&](const auto& free) { return free.Get() == &ao; });
}

void AsyncOperator::Release() {
  // Keeps the object alive after Stop gives up the reference that a running operator holds to
  // itself.
  Own<AsyncOperator> self(this);
  Stop(true);
  mWaitFrame = 2;
  // A second release must not list it twice, or two callers could retrieve the same operator.
  if (!Contains(*this)) sAsyncOperators.push_back(std::move(self));
}

void AsyncOperator::Push(const DelayCall& delayCall, const Value& param) {
  mDelayCalls.push_back({delayCall, param});
}

void AsyncOperator::Pop(int count) {
  for (; count > 0 && !mDelayCalls.empty(); --count) mDelayCalls.pop_front();
}

void AsyncOperator::ClearQueue() {
  mDelayCalls.clear();
}

void AsyncOperator::Play() {
  if (mRunning) return;
  NoneDisplayUpdaterManager::Instance->onExcute += {this, &AsyncOperator::OnEnterFrame};
  mRunning = Own<AsyncOperator>(this);
}

void AsyncOperator::Stop(bool clearAll) {
  Own<AsyncOperator> self = std::move(mRunning);
  if (self && NoneDisplayUpdaterManager::Instance)
    NoneDisplayUpdaterManager::Instance->onExcute -= {this, &AsyncOperator::OnEnterFrame};
  if (clearAll) ClearQueue();
}

bool AsyncOperator::Running() const {
  return bool(mRunning);
}

int AsyncOperator::WaitFrame() const {
  return mWaitFrame;
}

void AsyncOperator::SetWaitFrame(int value) {
  mWaitFrame = value;
}

void AsyncOperator::OnEnterFrame() {
  // With a wait of 2, two frames are only counted and the third makes the call.
  if (mFrameLoop < mWaitFrame) {
    ++mFrameLoop;
    return;
  }
  mFrameLoop = 0;
  if (mDelayCalls.empty()) return Stop(true);
  // Taken off the queue before it runs, so the callback may push, pop or clear calls itself.
  AsyncParams call = std::move(mDelayCalls.front());
  mDelayCalls.pop_front();
  call.callback(call.oParams);
}

}  // namespace game
