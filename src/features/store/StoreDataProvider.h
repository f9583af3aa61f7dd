#pragma once

#include "engine/core/Nullable.h"
#include "features/store/StoreRows.h"

namespace game {

// The store's requests, its records and the lists that its panel shows. What fills a list appends to it.
class StoreDataProvider {
 public:
  static constexpr int CLIENT_CUSTOMMSG_CHARG_SHOP = 461;
  static constexpr int SHOP_SUB_CUSTOM_TYPE_GOODS = 1;
  static constexpr int SHOP_SUB_CUSTOM_BUY_GOODS = 2;
  static constexpr int SERVER_CUSTOMMSG_CHARG_SHOP = 450;
  static constexpr int SHOP_SRV_SUB_CUSTOM_TYPE_GOODS = 1;
  static constexpr int CLIENT_CUSTOMMSG_PAY = 462;
  static constexpr int S_C_STOREPAYTYPE_MESSAGE = 80;
  static constexpr int S_C_GETITEMTIPMESSAGE = 490;
  static constexpr int S_C_STORECONFIGCHANGE_MESSAGE = 13;

  static inline const std::string KVRec = "KVRec";
  static inline const std::string ShopLimitRec = "ShopLimitRec";
  static inline const std::string ChargShopLimitRec = "ChargShopLimitRec";
  static inline const std::string RandomLimitShopRec = "RandomLimitShopRec";
  static inline const std::string global_shop_config_redpoint_rec = "global_shop_config_redpoint_rec";
  static inline const std::string RandomShopRedRec = "RandomShopRedRec";
  HIDDEN static inline const std::string kAuctionRecord = "guild_auction_redpoint_rec";

  // The tab that sells for money, and its sub-tabs.
  HIDDEN static constexpr int kTopUpTab = 4;
  HIDDEN static constexpr int kProducts = 1, kGifts = 2, kPacks = 3;

  // The scripts' answers to "ToLuaIsCanBuyEvent", and to "StoreParmToLuaEvent": "tab[,sub-tab[,item]]".
  static inline bool IsCanBuy = false;
  static inline Nullable<std::string> ViewDataStr;

  static void GetStoreBtnInfo();
  static void GetStoreGiftTabInfo();
  static void sendMessage_GetDataList(int type, int gridType, int minType);
  static void sendMessage_buy(int64_t goodsID, int buynum);
  static void sendMessage_storeRed(int type, int subType);
  // Begins a payment, unless the product is none that the client sells.
  static void sendMessage_recharge(int64_t id, const std::string& ProductID);

  static void GetPurchaseDataList(std::vector<Own<ShopLimitRecItem>>& list, const std::string& recordName);
  static void GetPayTypePurchaseDataList(std::vector<Own<ShopLimitRecItem>>& list);
  static void GetSotreRedPointDataList(std::vector<Own<SotreRedPointDataItem>>& list);
  static void GetSotreRandomShopRedRec(std::vector<Own<SotreRedPointDataItem>>& list);
  static void GetGuildAuctionRedPointData(std::vector<Own<GuildAuctionRed>>& list);
  static int64_t GetCoinByType(int type);
  static bool GetRewardIsGetDataList(int64_t rewardId);  // whether that gift is taken
  static bool IsShowStoreRed();                          // whether a gift can be taken

  static void GetStoreItemDataList(std::vector<Own<StoreMoney>>& list);
  static void GetStoreGiftItemDataList(std::vector<Own<StoreGift>>& list);
  static void GetStorePayType3DataList(std::vector<Own<StoreMoney>>& list);  // the packs on sale now
  static void GetSubTypeDataList(int type, std::vector<Own<SubTypeDataItem>>& list);
  // All filters but the last.
  static void GetMinTypeDataList(const SubMenu& submenu, int subtype,
                                 std::vector<Own<SubTypeDataItem>>& list);

  static std::string GetCapitalSpriteNameByCostType(int costType);
  static std::string GetItemTitleColor(int level);  // a sprite's name
  static std::string GetTextColorLevel(int level, const std::string& itemName);
  static std::string GetStrDiscount(int num);  // empty unless 1 to 99 percent are paid
};

}  // namespace game
