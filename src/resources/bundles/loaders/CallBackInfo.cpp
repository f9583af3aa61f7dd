/*
 * Gives the asset as it is, or through Sprite::Of for a caller that wants a sprite.
 */
#include "resources/bundles/loaders/CallBackInfo.h"

#include "engine/assets/Sprite.h"

namespace game {

Own<Object> AssetAs(AssetsBundleManager4::AssetType wanted, const Own<Object>& asset) {
  return wanted == AssetsBundleManager4::AssetType::Sprite ? Own<Object>(Sprite::Of(asset)) : asset;
}

}  // namespace game
