#pragma once

#include "resources/bundles/AssetsBundleManager4.h"

namespace game {

// A caller that waits for an asset, and how it has asked.
class AssetsBundleManager4::CallBackInfo : public Object {
 public:
  bool isUI = false;   // the asset stays for the whole run
  bool cache = false;  // the asset is kept for the next request
  Value obj;
  AssetType assetType = AssetType::Obj;
  LoadComplete callback;
};

using CallBackList = std::vector<Own<CallBackInfo>>;

// What a caller gets of an asset: a sprite only of an image.
Own<Object> AssetAs(AssetsBundleManager4::AssetType wanted, const Own<Object>& asset);

}  // namespace game
