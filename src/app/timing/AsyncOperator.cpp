/*
 * Hangs a queue of calls on the per-frame chain of NoneDisplayUpdaterManager. Play subscribes
 * OnEnterFrame, which takes one call from the front at each turn and stops when it finds the queue
 * empty. mItself is both the mark that it runs and the reference that keeps it alive. Retrieve and
 * Release pass finished operators through a shared list of free ones.
 */
#include "app/timing/AsyncOperator.h"

#include "app/timing/NoneDisplayUpdaterManager.h"
#include "engine/core/Lists.h"

namespace game {

Own<AsyncOperator> AsyncOperator::Retrieve() {
  PATCHABLE();
  if (sAsyncOperators.empty()) return Make<AsyncOperator>();
  Own<AsyncOperator> free = std::move(sAsyncOperators.front());
  sAsyncOperators.pop_front();
  return free;
}

bool AsyncOperator::Contains(const Own<AsyncOperator>& ao) {
  PATCHABLE(ao);
  return engine::Contains(sAsyncOperators, ao);
}

void AsyncOperator::Release() {
  PATCHABLE(this);
  // Stop drops mItself, which may be the last reference; this one keeps the object alive to the
  // end of the method.
  Own<AsyncOperator> self(this);
  Stop(true);
  mWaitFrame = 2;
  // A second Release must not list the operator twice, or Retrieve would hand it to two users.
  if (!engine::Contains(sAsyncOperators, self)) sAsyncOperators.push_back(std::move(self));
}

void AsyncOperator::Push(const DelayCall& delayCall, const Value& param) {
  PATCHABLE(this, delayCall, param);
  mDelayCalls.push_back({delayCall, param});
}

void AsyncOperator::Pop(int count) {
  PATCHABLE(this, count);
  for (; count > 0 && !mDelayCalls.empty(); --count) mDelayCalls.pop_front();
}

void AsyncOperator::ClearQueue() {
  PATCHABLE(this);
  mDelayCalls.clear();
}

void AsyncOperator::Play() {
  PATCHABLE(this);
  // A second Play would subscribe again and double the pace.
  if (mItself) return;
  NoneDisplayUpdaterManager::Instance->onExcute += {this, &AsyncOperator::OnEnterFrame};
  mItself = Own<AsyncOperator>(this);
}

void AsyncOperator::Stop(bool clearAll) {
  PATCHABLE(this, clearAll);
  // Moved into a local, so the operator counts as stopped at once but outlives the rest of this
  // method.
  Own<AsyncOperator> self = std::move(mItself);
  if (self && NoneDisplayUpdaterManager::Instance)
    NoneDisplayUpdaterManager::Instance->onExcute -= {this, &AsyncOperator::OnEnterFrame};
  if (clearAll) mDelayCalls.clear();
}

bool AsyncOperator::Running() const {
  PATCHABLE(this);
  return bool(mItself);
}

int AsyncOperator::WaitFrame() const {
  PATCHABLE(this);
  return mWaitFrame;
}

void AsyncOperator::SetWaitFrame(int value) {
  PATCHABLE(this, value);
  mWaitFrame = value;
}

void AsyncOperator::OnEnterFrame() {
  PATCHABLE(this);
  // With mWaitFrame at 2, two ticks only raise the counter to 2; the third sets it back and runs a
  // call.
  if (mFrameLoop < mWaitFrame) {
    ++mFrameLoop;
    return;
  }
  mFrameLoop = 0;
  // The end is noticed one turn after the last call, so a call that pushes another keeps the queue
  // running.
  if (mDelayCalls.empty()) return Stop(true);
  AsyncParams call = std::move(mDelayCalls.front());
  // Taken off before it is called, because the call may itself change the queue, for instance
  // through Release.
  mDelayCalls.pop_front();
  call.callback(call.oParams);
}

}  // namespace game
