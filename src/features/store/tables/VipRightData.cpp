#include "features/store/tables/VipRightData.h"

#include "app/tools/ParseNumber.h"
#include "engine/core/Lists.h"
#include "engine/core/text/Text.h"

namespace game {

namespace {

constexpr int kNoVipPrice = 10000;
constexpr std::array kRightsPricedByPurchase{1, 13};

}  // namespace

Nullable<std::vector<CustKeyValue>> VipRightItem::ReadSteps() {
  if (!Column::Element()) return {};
  std::string text = Column("ExchangeCosts").Or("0,0");
  std::vector<CustKeyValue> steps;
  for (std::string_view step : Split(text, ';'))
    if (std::vector<std::string_view> pair = Split(step, ','); pair.size() >= 2)
      steps.push_back({ParseNumber<int>(pair[0]), ParseNumber<int>(pair[1])});
  return steps;
}

void VipRightData::Init() {
  PATCHABLE(this);
  LoadConfig("vip_right", LoadVipRightComplete);
}

void VipRightData::Clear() {
  PATCHABLE(this);
  ClearWith(mItemDic);
}

void VipRightData::LoadVipRightComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mItemDic, "vip_rights/vip_right", &VipRightItem::ID);
}

int VipRightData::GetCost(int id, int count) {
  PATCHABLE(id, count);
  VipRightItem* right = mItemDic.Find(id);
  return right ? GetIndex(count, right->exchangeTypeDic) : kNoVipPrice;
}

int VipRightData::GetIndex(int count, const std::vector<CustKeyValue>& item) {
  PATCHABLE(count, item);
  if (item.empty()) return kNoVipPrice;
  if (item.back().key < count) return item.back().value;
  return std::ranges::find_if(item, [&](const CustKeyValue& step) { return step.key >= count; })->value;
}

int VipRightData::GetSPIndex(int count, const std::vector<CustKeyValue>& item) {
  PATCHABLE(count, item);
  if (item.empty()) return kNoVipPrice;
  if (item.back().key < count) return item.back().value;
  return size_t(count) < item.size() && item[count].key == count ? item[count].value : kNoVipPrice;
}

int VipRightData::GetBuyMaxCount(int id, int vipLv) {
  PATCHABLE(id, vipLv);
  const std::vector<int>* counts = mItemDic.Find(id, &VipRightItem::vipCount);
  return counts && !counts->empty() ? (*counts)[std::clamp(vipLv, 0, int(counts->size()) - 1)] : 0;
}

int VipRightData::GetSubscriptionCount(int id, int vipLv) {
  PATCHABLE(id, vipLv);
  return mItemDic.Get(id, &VipRightItem::SubscriptionCount, -1);
}

int VipRightData::GetBuyCostType(int id) {
  PATCHABLE(id);
  return mItemDic.Get(id, &VipRightItem::CapitalType);
}

bool VipRightData::GetVipItemInfo(int id, int vipLv, int buyc, int& maxbuyCount, int& costValue,
                                  int& costType, int& income) {
  PATCHABLE(id, vipLv, buyc, maxbuyCount, costValue, costType, income);
  maxbuyCount = costValue = costType = income = 0;
  Ref<VipRightItem> right = mItemDic.Find(id);
  if (!right) return false;
  maxbuyCount = GetBuyMaxCount(id, vipLv);
  costValue = Contains(kRightsPricedByPurchase, id) ? GetSPIndex(buyc, right->exchangeTypeDic)
                                                    : GetIndex(buyc, right->exchangeTypeDic);
  costType = right->CapitalType;
  income = right->ExchangeValue;
  return true;
}

}  // namespace game
