#pragma once

#include "config/IConfigData.h"
#include "engine/core/Delegate.h"
#include "features/store/StoreActivityRows.h"
#include "features/store/StoreMoneyRows.h"

namespace script {
class Table;
}

namespace game {

using SetTabItemCallback = Delegate<void(int type, StoreMoney* value)>;

// What is sold for money: the tables, and the documents that the server sends. A document that isn't
// well-formed raises an Error, and leaves empty what it was to replace.
class StoreMoneyData : public IConfigData {
 public:
  IN_TIER(StoreMoneyData, Extend, 31);

  static inline RowMap<int64_t, StoreMoney> mStoreMoneyDic;
  static inline RowMap<int, StoreMoney> mStoreTypeMoneyDic;  // the last of each sub type
  static inline RowMap<int64_t, StoreMoney> mSeverStoreMoneyDic;
  static inline RowMap<int64_t, StoreGift> mStoreGiftDic;
  static inline RowMap<int64_t, StoreMenuRoot> mAllPayTypeDic;  // by main type
  // These three are the scripts' to fill.
  static inline RowMap<int, PaySubType> mMenuPayTypeDic;
  static inline RowMaps<int, int, PaySubType> mPayTypeDic;
  static inline RowMap<int, PaySubType> mPaySubTypeDic;
  static inline RowMap<int64_t, PayAwardRoot> mPayAwardDic;
  static inline RowMap<int64_t, PayAwardRoot> mNewYearDic;
  static inline RowGroups<int64_t, DrovaneItem> mDrovaneDic;    // by user
  static inline RowMap<int, ShopBtnItem> mShopBtnItemDic;       // by type
  static inline RowGroups<int, StoreMoney> mCloudShopGoodsDic;  // by sub type
  static inline std::vector<Own<FreeItemInfo>> mFreeItemList;
  static inline Own<RoundTableData> mRoundTableData;

  void Init() override;
  void Clear() override;  // the new year's activities, the videos and the buttons stay
  static void LoadStoreMoneyComplete(const Own<Object>& o, const Value& obj);
  static void LoadStoreGiftComplete(const Own<Object>& o, const Value& obj);
  void LoadShopBtnComplete(const Own<Object>& o, const Value& obj);

  static const RowMap<int64_t, StoreMoney>& GetStoreMoneyDic();
  static StoreMoney* GetStoreMoneyItem(int64_t Id);
  static StoreMoney* GetStoreMoneyItemByType(int Type);
  static std::vector<StoreMoney*> GetClienXianGouDataList(int subType);
  static std::string ByProductIDGetItem(const std::string& ProductID);  // its price
  static const RowMap<int64_t, StoreGift>& GetStoreGiftDic();
  static StoreGift* GetStoreGiftItem(int64_t Id);
  static const RowMap<int, ShopBtnItem>& GetShopBtnItem();
  // Without a match, the button of type 1 if there is one; and the shop 2.
  static ShopBtnItem* GetShopBtnDataByShopId(int shopId);
  static ShopBtnItem* GetShopBtnDataByCapitalType(int capitalType);
  static int GetShopIdaByCapitalType(int capitalType);

  // The server's goods and the store's menu (StoreMoneyDataGoods.cpp).
  static void LoaderStoreTab4Data(const std::string& str);
  static std::vector<StoreMoney*> GetXianGouDataList(int subType);
  static int GetCountBySubType(int subType);
  static bool HasFreeCount(int subType);
  static void UpdateFreeItemInfo(int64_t itemId, int currNum);
  static void GetTabList(int type, const SetTabItemCallback& callback);  // last to first, or once with none
  static bool HasCloudShopGoods();
  static void AddStorePayTypeData(const std::string& str);
  static std::optional<std::vector<SubMenu*>> GetSubList(int type);
  static std::optional<std::vector<PayType*>> GetRdList(const SubMenu& subData, int subType);  // never empty
  static std::string GetStoreVersion();
  static void SetStoreVersion(const std::string& version);

  // Activities (StoreMoneyDataActivities.cpp). One is open when it is switched on, the server's time is in
  // its window and the role has its level. The two times are seconds since 1970.
  static void ParsePayAwardStrXML(const std::string& str, int64_t mSeverOpenTime, int64_t mRoleCreateTime);
  static void ParseNewYearStrXML(const std::string& str, int64_t mSeverOpenTime, int64_t mRoleCreateTime);
  static const RowMap<int64_t, PayAwardRoot>& GetPayAwardDataDic();
  static std::vector<PayAwardRoot*> GetPayAwardMainBtnDataList();
  static bool PayAwardIsCanOpen();
  static bool ActiveIsCanOpen(int type);
  static PayAwardRoot* GetPayAwardIteByType(int activitytype);
  static PayAwardRoot* GetPayAwardRoot(int64_t id);
  static PayAwardItem* GetPayAwardItem(int64_t id, int index);
  static PayAwardItem* GetPayAwardItemByActTypeAndLogicType(int activityType, int logicType);
  static PayAwardRoot* GetPicturePuzzle(int type);  // open or not
  static int isLvAchieve(int ID);                   // the level that it opens at; -1 for an unknown one
  // The new year's activities, by their type.
  static Own<script::Table> NewYearTable(int ID);
  static bool isTimeInOpen(int ID);
  static Own<TimeMember> isTime(int ID);

  // The round table (there too). A damaged document leaves it closed; without a cost the answers are empty.
  static void ParseRoundTableXML(const std::string& xml, int64_t mSeverOpenTime, int64_t mRoleCreateTime);
  static bool TablePlayIsCanOpen();
  static bool HasChargeValue();
  static bool HasConsume();
  static int GetChargeCountForFree();
  static int GetTablePlayOneCost();
  static std::optional<std::string> GetTablePlayCostCapital();
  static int GetTablePlayCostType();
  static void ClearTablePlayData();

  // The users' videos.
  static void DrovaneJson(int64_t uid, const std::string& strResult);
  static bool IsHaveDrovaneUid(int64_t uid);
  static const std::vector<Own<DrovaneItem>>* ByUidGetDrovaneData(int64_t uid);

 private:
  OPEN_TO_SCRIPTS;

  static inline std::string mStoreVersion = "-1";  // of the menu
};

}  // namespace game
