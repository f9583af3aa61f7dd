/*
 * Reuses callers, requests and loaders instead of making a new one each time. The getters take the
 * oldest free object or make one, and the Return overloads put it at the back of its queue.
 * Objects are reset at different points: loaders by Init on the way out, callers on the way in,
 * and requests by their own UnLoad before they return.
 */
#include "engine/core/Lists.h"
#include "resources/bundles/loaders/AsyncBundle.h"
#include "resources/bundles/loaders/AsyncRequest.h"
#include "resources/bundles/loaders/SyncBundle.h"

namespace game {

namespace {

template <class T>
Own<T> TakeFree(std::deque<Own<T>>& queue) {
  if (queue.empty()) return Make<T>();
  Own<T> taken = std::move(queue.front());
  queue.pop_front();
  return taken;
}

template <class T>
void KeepFree(std::deque<Own<T>>& queue, const Own<T>& returned) {
  // With a limit of 20, a queue of 20 still takes one and ends at 21; further objects are let go.
  // An object listed twice would be handed to two users, hence AddOnce.
  if (returned && std::ssize(queue) <= Bundle::MaxQueueCount) AddOnce(queue, returned);
}

}  // namespace

std::deque<Own<CallBackInfo>> Bundle::mCallBackQueue;
std::deque<Own<AsyncRequest>> Bundle::mAsyncRequestQueue;
std::deque<Own<SyncBundle>> Bundle::mSyncBundleQueue;
std::deque<Own<AsyncBundle>> Bundle::mAsyncBundleQueue;

Own<CallBackInfo> AssetsBundleManager4::Bundle::GetCallBackInfo() {
  PATCHABLE();
  return TakeFree(mCallBackQueue);
}

Own<AsyncRequest> AssetsBundleManager4::Bundle::GetAsyncRequest() {
  PATCHABLE();
  return TakeFree(mAsyncRequestQueue);
}

Own<SyncBundle> AssetsBundleManager4::Bundle::GetSyncBundle() {
  PATCHABLE();
  Own<SyncBundle> loader = TakeFree(mSyncBundleQueue);
  // A SyncBundle returns itself without UnLoad, so this call is what sets its asset type back to
  // Obj.
  loader->Init();
  return loader;
}

Own<AsyncBundle> AssetsBundleManager4::Bundle::GetAsyncBundle() {
  PATCHABLE();
  Own<AsyncBundle> loader = TakeFree(mAsyncBundleQueue);
  loader->Init();
  return loader;
}

void AssetsBundleManager4::Bundle::Return(const Own<CallBackInfo>& caller) {
  PATCHABLE(caller);
  *caller = {};  // or its callback and data would live on
  KeepFree(mCallBackQueue, caller);
}

void AssetsBundleManager4::Bundle::Return(const Own<AsyncRequest>& request) {
  PATCHABLE(request);
  KeepFree(mAsyncRequestQueue, request);
}

void AssetsBundleManager4::Bundle::Return(const Own<SyncBundle>& loader) {
  PATCHABLE(loader);
  KeepFree(mSyncBundleQueue, loader);
}

void AssetsBundleManager4::Bundle::Return(const Own<AsyncBundle>& loader) {
  PATCHABLE(loader);
  KeepFree(mAsyncBundleQueue, loader);
}

}  // namespace game
