/*
 * Sends the store's requests to the server and builds the lists that its pages show. The requests
 * return nothing; what the role has bought, its red dots and its money are read from its records
 * at the time of each call, and the goods come from StoreMoneyData. The list getters append to the
 * caller's list without emptying it, so a caller who wants a fresh list must pass an empty one.
 * Payment for real money goes through ShopDefine to the channel instead.
 */
#include "features/store/StoreDataProvider.h"

#include "app/log/LogManager.h"
#include "config/texts/TextData.h"
#include "features/store/ShopDefine.h"
#include "features/store/StoreMoneyData.h"
#include "platform/channel/ChannelMgr.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "session/role/RolePropQueryMgr.h"
#include "session/role/RoleRecord.h"

namespace game {

namespace {

void ReadPurchases(std::vector<Own<ShopLimitRecItem>>& list, const std::string& record) {
  for (RoleRow row : RoleRecord(record)) {
    // The reference is to the item itself and not to its slot in the vector, so it stays good when
    // the vector grows.
    ShopLimitRecItem& item = *list.emplace_back(Make<ShopLimitRecItem>());
    item.goodsId = row.Int64(0);
    item.alreadBuyNum = row.Int(1);
  }
}

}  // namespace

void StoreDataProvider::GetStoreBtnInfo() {
  PATCHABLE();
  constexpr int kMenuVersion = 3;
  GameCommand::SendCustom(CLIENT_CUSTOMMSG_CHARG_SHOP, kMenuVersion, StoreMoneyData::GetStoreVersion());
}

void StoreDataProvider::GetStoreGiftTabInfo() {
  PATCHABLE();
  constexpr int kGiftTab = 5;
  GameCommand::SendCustom(CLIENT_CUSTOMMSG_PAY, kGiftTab);
}

void StoreDataProvider::sendMessage_GetDataList(int type, int gridType, int minType) {
  PATCHABLE(type, gridType, minType);
  GameCommand::SendCustom(CLIENT_CUSTOMMSG_CHARG_SHOP, SHOP_SUB_CUSTOM_TYPE_GOODS, type, gridType, minType);
}

void StoreDataProvider::sendMessage_buy(int64_t goodsID, int buynum) {
  PATCHABLE(goodsID, buynum);
  GameCommand::SendCustom(CLIENT_CUSTOMMSG_CHARG_SHOP, SHOP_SUB_CUSTOM_BUY_GOODS, goodsID, buynum);
}

void StoreDataProvider::sendMessage_storeRed(int type, int subType) {
  PATCHABLE(type, subType);
  constexpr int kDotSeen = 5;
  GameCommand::SendCustom(CLIENT_CUSTOMMSG_CHARG_SHOP, kDotSeen, type, subType);
}

void StoreDataProvider::sendMessage_recharge(int64_t id, const std::string& ProductID) {
  PATCHABLE(id, ProductID);
  // The goods are remembered before any check, so ConfigiId changes even when no purchase follows.
  ShopDefine::SetConfigiId(id);
  // An absent product id ends the call silently, while one that is missing from the product list
  // is logged.
  if (IsAbsent(ProductID)) return;
  std::string name = ShopDefine::GetProductIdByProductID(ProductID);
  if (name.empty())
    return LogManager::LogError("Shop.json lacks the product '", ProductID, "' of the goods ", id);
  // The price passes through a double, so the channel gets that number's text and not the string
  // of the table.
  std::string price = Value(ShopDefine::GetProductPriceByProductID(name)).ToText();
  ChannelMgr::Instance->Purchase(name, 1, price, 0, 0, name, name);
}

void StoreDataProvider::GetPurchaseDataList(std::vector<Own<ShopLimitRecItem>>& list,
                                            const std::string& recordName) {
  PATCHABLE(list, recordName);
  ReadPurchases(list, recordName);
}

void StoreDataProvider::GetPayTypePurchaseDataList(std::vector<Own<ShopLimitRecItem>>& list) {
  PATCHABLE(list);
  ReadPurchases(list, ChargShopLimitRec);
}

void StoreDataProvider::GetSotreRedPointDataList(std::vector<Own<SotreRedPointDataItem>>& list) {
  PATCHABLE(list);
  for (RoleRow row : RoleRecord(global_shop_config_redpoint_rec)) {
    SotreRedPointDataItem& dot = *list.emplace_back(Make<SotreRedPointDataItem>());
    // Here IsShow is filled and Time keeps its default; GetSotreRandomShopRedRec does the reverse
    // with the same type of item.
    dot.Type = row.Int(0);
    dot.SubType = row.Int(1);
    dot.IsShow = row.Int(2);
  }
}

void StoreDataProvider::GetSotreRandomShopRedRec(std::vector<Own<SotreRedPointDataItem>>& list) {
  PATCHABLE(list);
  for (RoleRow row : RoleRecord(RandomShopRedRec)) {
    SotreRedPointDataItem& dot = *list.emplace_back(Make<SotreRedPointDataItem>());
    dot.Type = row.Int(0);
    dot.SubType = row.Int(1);
    dot.Time = row.Int64(2);
  }
}

void StoreDataProvider::GetGuildAuctionRedPointData(std::vector<Own<GuildAuctionRed>>& list) {
  PATCHABLE(list);
  for (RoleRow row : RoleRecord(kAuctionRecord)) {
    GuildAuctionRed& dot = *list.emplace_back(Make<GuildAuctionRed>());
    dot.actId = row.Int(0);
    dot.haveItem = row.Byte(1);
    dot.isLooked = row.Int64(2);
  }
}

// Reads the same record and columns as CapitalDataProvider, but stops at the first row of the
// type, where that one takes the last.
int64_t StoreDataProvider::GetCoinByType(int type) {
  PATCHABLE(type);
  for (RoleRow row : RoleRecord("capital_rec"))
    if (row.Byte(1) == type) return row.Int64(2);
  return 0;
}

bool StoreDataProvider::GetRewardIsGetDataList(int64_t rewardId) {
  PATCHABLE(rewardId);
  // Reward 12 is looked up as "PayReward12"; the row's mere presence counts, whatever its other
  // columns hold.
  std::string key = fmt::format("PayReward{}", rewardId);
  for (RoleRow row : RoleRecord(KVRec))
    if (row.String(0) == key) return true;
  return false;
}

bool StoreDataProvider::IsShowStoreRed() {
  PATCHABLE();
  const RowMap<int64_t, StoreGift> gifts = StoreMoneyData::GetStoreGiftDic();  // scripts may change it
  // True as soon as one gift's need_num is reached and its key is not in the record. Reaching it
  // exactly is enough: need_num 100 counts at a sum of 100. The record is searched last, and only
  // for gifts within reach.
  return std::ranges::any_of(gifts, [](const auto& entry) {
    const StoreGift* gift = entry.second.Get();
    return gift && gift->need_num <= RolePropQueryMgr::SumPay() && !GetRewardIsGetDataList(gift->ID);
  });
}

void StoreDataProvider::GetStoreItemDataList(std::vector<Own<StoreMoney>>& list) {
  PATCHABLE(list);
  for (const auto& [id, product] : StoreMoneyData::GetStoreMoneyDic())
    if (product->sub_type == kProducts) list.push_back(product);
}

void StoreDataProvider::GetStoreGiftItemDataList(std::vector<Own<StoreGift>>& list) {
  PATCHABLE(list);
  for (const auto& [id, gift] : StoreMoneyData::GetStoreGiftDic()) list.push_back(gift);
}

void StoreDataProvider::GetStorePayType3DataList(std::vector<Own<StoreMoney>>& list) {
  PATCHABLE(list);
  int64_t now = TimeSyncManager::Instance->ServerNowSecond();
  for (const auto& [id, pack] : StoreMoneyData::mSeverStoreMoneyDic) {
    // The times are in milliseconds and the clock in seconds. Both ends are exclusive: with
    // BeginTime 5000 and Deadline 10000 the pack is listed at seconds 6 to 9. A Deadline of 0
    // means no limit, and BeginTime is then not looked at.
    int64_t begin = pack->BeginTime / 1000, end = pack->Deadline / 1000;
    if (end == 0 || (begin < now && now < end)) list.push_back(pack);
  }
}

void StoreDataProvider::GetSubTypeDataList(int type, std::vector<Own<SubTypeDataItem>>& list) {
  PATCHABLE(type, list);
  // A type without submenus gives an empty list, and so no tabs.
  const std::vector<SubMenu*> found = StoreMoneyData::GetSubList(type).value_or(std::vector<SubMenu*>());
  const std::vector<Own<SubMenu>> menus(found.begin(), found.end());  // they may leave the menu meanwhile
  int index = 0;
  for (const Own<SubMenu>& menu : menus) {
    // The index is counted before the tab of packs may be skipped, so later tabs keep their
    // numbers: without the third, the rest are 1, 2 and 4. The packs are gathered only to see
    // whether there are any.
    if (++index == kPacks && type == kTopUpTab) {
      std::vector<Own<StoreMoney>> packs;
      GetStorePayType3DataList(packs);
      if (packs.empty()) continue;
    }
    SubTypeDataItem& tab = *list.emplace_back(Make<SubTypeDataItem>());
    tab.submenu = menu;
    tab.type = type;
    tab.index = index;
    tab.text = tab.submenu->SubTypeDes;
    tab.isSelect = index == 1;
  }
}

void StoreDataProvider::GetMinTypeDataList(const SubMenu& submenu, int subtype,
                                           std::vector<Own<SubTypeDataItem>>& list) {
  PATCHABLE(submenu, subtype, list);
  auto sorts = StoreMoneyData::GetRdList(submenu, subtype);
  // The last sort is left out: four sorts give filters 0, 1 and 2. Adding 1 to the index, rather
  // than taking 1 from the size, keeps an empty list from needing a case of its own. These indices
  // start at 0, those of the tabs at 1.
  for (int index = 0; sorts && index + 1 < std::ssize(*sorts); ++index) {
    SubTypeDataItem& filter = *list.emplace_back(Make<SubTypeDataItem>());
    filter.type = subtype;
    filter.index = index;
    filter.text = FieldOr((*sorts)[index], &PayType::MinTypeDes);
  }
}

std::string StoreDataProvider::GetCapitalSpriteNameByCostType(int costType) {
  PATCHABLE(costType);
  static const std::unordered_map<int, const char*> kSprites{
      {1, "Capital_Silver"},     {2, "Capital__0001"},     {3, "Capital_Glod"},
      {5, "Capital_jingjibi"},   {6, "Capital_haoxinzhi"}, {7, "Capital_zuzhibi"},
      {8, "Capital_zhanxun"},    {9, "mingwangzhi"},       {10, "shengwang"},
      {11, "Capital_duoji"},     {12, "Capital_wuy"},      {13, "Capital_shilianjifen"},
      {14, "Capital_Zhanling"},  {15, "Capital_Power2"},   {30710001, "Shilian_0013"},
      {30710002, "Shilian_0014"}};
  // Type 4 has no entry, so it gets the copper sprite like any other unlisted type.
  return kSprites.contains(costType) ? kSprites.at(costType) : "Capital_Copper";
}

std::string StoreDataProvider::GetItemTitleColor(int level) {
  PATCHABLE(level);
  static constexpr std::array kTitles{"tips_hui", "tips_lv",    "tips_lan",
                                      "tips_zi",  "tips_cheng", "tips_hong"};
  // Levels count from 1. A negative one gives the second title, 0 is raised to 1 and gives
  // "tips_hui", and 9 is lowered to 6 and gives "tips_hong".
  return level < 0 ? "tips_lv" : kTitles[std::clamp<int>(level, 1, kTitles.size()) - 1];
}

std::string StoreDataProvider::GetTextColorLevel(int level, const std::string& itemName) {
  PATCHABLE(level, itemName);
  static constexpr std::array kColors{"FFFFFF", "61EC32", "7EEBFF", "F0ABFE", "FF8C27", "DE2C44"};
  // Negative levels are raised to 1 here, so they give white, unlike in GetItemTitleColor. Level 2
  // gives 61EC32, and the FF appended to it is the alpha, fully opaque.
  return fmt::format("<color=#{}FF>{}</color>", kColors[std::clamp<int>(level, 1, kColors.size()) - 1],
                     itemName);
}

std::string StoreDataProvider::GetStrDiscount(int num) {
  PATCHABLE(num);
  // Outside 1 to 99 there is no discount to word, so 0 and 100 both give an empty text; 80 asks
  // for "UI_shop_discount_80".
  return num >= 1 && num <= 99 ? TextData::GetText(fmt::format("UI_shop_discount_{}", num)) : "";
}

}  // namespace game
