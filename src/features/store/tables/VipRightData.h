#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "engine/core/Nullable.h"

namespace game {

// A step of a price: from which purchase, and what it costs.
struct CustKeyValue {
  int key = 0;
  int value = 0;
};

class VipRightItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::vector<CustKeyValue>> exchangeTypeDic = ReadSteps();
  Nullable<std::string> COLUMN(Name);
  int COLUMN(CapitalType);
  // The purchases that each VIP level allows.
  Nullable<std::vector<int>> vipCount = Column("ValueArray").Split(",").OrNothing();
  int COLUMN(ExchangeValue);  // what a purchase yields
  int COLUMN(SubscriptionCount).Or(-1);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static Nullable<std::vector<CustKeyValue>> ReadSteps();
};

// What VIPs may buy, how often and at what price. Where there is no price, it is 10000.
class VipRightData : public IConfigData {
 public:
  IN_TIER(VipRightData, Base, 12);

  static inline RowMap<int, VipRightItem> mItemDic;

  void Init() override;
  void Clear() override;
  static void LoadVipRightComplete(const Own<Object>& o, const Value& obj);

  static int GetCost(int id, int count);
  // The price of the first step that reaches the count, or of the last.
  static int GetIndex(int count, const std::vector<CustKeyValue>& item);
  // The same for rights with a step for each purchase, from 0 on.
  static int GetSPIndex(int count, const std::vector<CustKeyValue>& item);
  static int GetBuyMaxCount(int id, int vipLv);
  static int GetSubscriptionCount(int id, int vipLv);
  static int GetBuyCostType(int id);
  static bool GetVipItemInfo(int id, int vipLv, int buyc, int& maxbuyCount, int& costValue, int& costType,
                             int& income);
};

}  // namespace game
