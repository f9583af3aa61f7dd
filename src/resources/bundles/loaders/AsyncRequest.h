#pragma once

#include "engine/assets/AssetLoading.h"
#include "resources/bundles/loaders/CallBackInfo.h"

namespace game {

// An asset on its way in from an open bundle, for all who wait for it.
class AssetsBundleManager4::AsyncRequest : public Object {
 public:
  AssetType assetType = AssetType::Obj;  // of the first caller; each gets the kind that it has asked for
  std::string url;
  std::string path;
  Own<AssetBundle> ab;  // none when it could not be opened: then the callers get nothing
  Nullable<CallBackList> mCallBacks;

  void Begin();
  void AddCallBack(const Own<CallBackInfo>& caller);
  void OnUpdate();  // answers the callers, in their order, once the asset is there
  void UnLoad();    // and goes back to its queue

 private:
  OPEN_TO_SCRIPTS;

  Own<AssetLoading> request;
};

}  // namespace game
