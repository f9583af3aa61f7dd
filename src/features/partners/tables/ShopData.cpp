/*
 * Merges catalogue rows into a static table keyed by text and hands out single rows or the whole
 * table.
 */
#include "features/partners/tables/ShopData.h"

namespace game {

void ShopData::Init() {
  PATCHABLE();
}
bool ShopData::ShopDataLoaded() {
  PATCHABLE();
  return mShopDataLoaded;
}

void ShopData::LoadShopItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mShopDic, "Shop/Shop", &ShopItem::id, Repeated::kFails);
}

ShopItem* ShopData::GetPartner(const std::string& id) {
  PATCHABLE(id);
  return mShopDic.Find(id);
}
RowMap<std::string, ShopItem>& ShopData::GetPartnerDic() {
  // A reference to the live table, so a caller's changes show up in GetPartner.
  PATCHABLE();
  return mShopDic;
}

}  // namespace game
