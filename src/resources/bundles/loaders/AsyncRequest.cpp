/*
 * Loads one asset from an open bundle and answers everyone who waits for it. Bundle::GetObjAsync
 * fills a request, lists it and calls Begin; Bundle::OnUpdate then polls it through OnUpdate. When
 * the asset is in, the request empties itself and returns to its queue before the callbacks run.
 */
#include "resources/bundles/loaders/AsyncRequest.h"

#include "app/helpers/ComTool.h"
#include "engine/core/Log.h"
#include "resources/CacheManager.h"
#include "resources/bundles/loaders/Bundle.h"

namespace game {

static void AnswerCallers(const CallBackList& callers, const std::string& path, const Own<Object>& asset) {
  int holders = 0;
  // Counts the callers that will hold a cached asset: of three that cache outside the UI, one
  // without a callback, two count.
  for (const Own<CallBackInfo>& caller : callers)
    holders += caller->cache && !caller->isUI && caller->callback;
  for (const Own<CallBackInfo>& caller : callers) {
    Own<Object> wanted = AssetAs(caller->assetType, asset);
    if (caller->cache && caller->isUI) CacheManager::Instance->AddStaticCacheObject(path, wanted, 1);
    if (caller->cache && !caller->isUI) CacheManager::Instance->AddCacheObject(path, wanted, holders);
    // One callback's exception is logged, so that the callers after it still get their answer.
    try {
      caller->callback(wanted, caller->obj);
    } catch (const std::exception& error) {
      Log::Exception(error);
    }
    Bundle::Return(caller);
  }
}

void AssetsBundleManager4::AsyncRequest::Begin() {
  PATCHABLE(this);
  if (ab && !request) {
    request = Make<AssetLoading>(*ab, ComTool::GetABNameByPath(path));
    request->ReadInBackground();
  }
}

void AssetsBundleManager4::AsyncRequest::AddCallBack(const Own<CallBackInfo>& caller) {
  PATCHABLE(this, caller);
  if (caller) mCallBacks.push_back(caller);
}

void AssetsBundleManager4::AsyncRequest::OnUpdate() {
  PATCHABLE(this);
  if (request && !request->IsDone()) return;
  Own<Object> asset = request ? request->Finish() : Bundle::GetObj(ab.Get(), path);
  // UnLoad clears the path and blanks the callers still listed, so both are taken out beforehand.
  std::string name = path;
  CallBackList callers = std::exchange(mCallBacks, {});
  UnLoad();  // first, as a callback may ask for the asset again
  AnswerCallers(callers, name, asset);
}

void AssetsBundleManager4::AsyncRequest::UnLoad() {
  PATCHABLE(this);
  // Keeps the request alive when the list gives up its share.
  Own<AsyncRequest> self = ShareOwnership(this);
  std::erase(Bundle::mLoadingAssetList, self);
  for (const Own<CallBackInfo>& caller : std::exchange(mCallBacks, {})) Bundle::Return(caller);
  request = nullptr;
  url.clear();
  path.clear();
  ab = nullptr;
  Bundle::Return(self);
}

}  // namespace game
