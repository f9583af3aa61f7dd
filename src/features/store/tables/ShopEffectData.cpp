#include "features/store/tables/ShopEffectData.h"

namespace game {

void ShopEffectData::Init() {
  PATCHABLE(this);
  LoadConfig("shop_effect", {this, &ShopEffectData::LoadShopEffectComplete});
}

void ShopEffectData::Clear() {
  PATCHABLE(this);
  ClearWith(mShopEffectDic);
}

void ShopEffectData::LoadShopEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mShopEffectDic, "shop_effects/shop_effect", &ShopEffect::ID).Mark(mLoaded);
}

ShopEffect* ShopEffectData::GetItem(int id) {
  PATCHABLE(id);
  return Loaded(mShopEffectDic).Find(id);
}

int ShopEffectData::GetID(int id, int64_t amount) {
  PATCHABLE(id, amount);
  ShopEffect* row = Loaded(mShopEffectDic).Find(id);
  if (!row) return 0;
  return amount < row->Count1 ? 1 : amount < row->Count2 ? 2 : amount < row->Count3 ? 3 : 4;
}

}  // namespace game
