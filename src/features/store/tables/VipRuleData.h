#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// What each VIP level unlocks.
class VipRuleData : public IConfigData {
 public:
  IN_TIER(VipRuleData, Base, 13);

  class RuleItem : public Object {
   public:
    int COLUMN(ID);
    Nullable<std::string> COLUMN(Name);
    int COLUMN(UnlockItemPackge);
    int COLUMN(UnlockPay);
  };

  static inline RowMap<int, RuleItem> mItemDic;

  void Init() override;
  void Clear() override;
  static void LoadVipRuleComplete(const Own<Object>& o, const Value& obj);

  static RuleItem* GetText(int key);
};

}  // namespace game
