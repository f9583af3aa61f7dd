#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

class ShopEffect : public Object {
 public:
  int COLUMN(ID);  // of a shop or a currency
  int COLUMN(Count1);
  int COLUMN(Count2);
  int COLUMN(Count3);
  int COLUMN(Count4);
};

// Sorts amounts into four tiers.
class ShopEffectData : public IConfigData {
 public:
  ON_DEMAND(ShopEffectData);

  static inline RowMap<int, ShopEffect> mShopEffectDic;

  void Init() override;
  void Clear() override;
  void LoadShopEffectComplete(const Own<Object>& o, const Value& obj);

  static ShopEffect* GetItem(int id);
  static int GetID(int id, int64_t amount);  // the tier, 1 to 4; 0 for an unknown id
};

}  // namespace game
