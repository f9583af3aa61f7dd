#include "resources/bundles/loaders/CallBackInfo.h"

#include "engine/assets/Sprite.h"

namespace game {

Own<Object> AssetAs(AssetType wanted, const Own<Object>& asset) {
  return wanted == AssetType::Sprite ? Own<Object>(Sprite::Of(asset)) : asset;
}

}  // namespace game
