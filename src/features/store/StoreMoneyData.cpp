/*
 * Fills the client's own tables of goods, gifts and shop buttons from configuration files, and a
 * list of videos per user from JSON. Init starts the three loads, and their completion handlers
 * write static maps that the getters then search. The maps own the rows, so a plain pointer from a
 * getter shouldn't be kept across a later load or Clear. A shop button carries its sub-buttons in
 * a map of its own.
 */
#include "features/store/StoreMoneyData.h"

#include <nlohmann/json.hpp>

#include "app/log/LogManager.h"
#include "engine/core/text/JsonText.h"

namespace game {

namespace {

constexpr int kDefaultShopButton = 1;
constexpr int kDefaultShop = 2;

}  // namespace

void StoreMoneyData::Init() {
  PATCHABLE(this);
  // The button loader is bound to the instance because it marks mLoaded at its end; the other two
  // write static maps alone.
  LoadConfigs({
      {"charge_shop", LoadStoreMoneyComplete, Versions::Channel},
      {"store_gift", LoadStoreGiftComplete, Versions::Channel},
      {"shop_exchange_manage", {this, &StoreMoneyData::LoadShopBtnComplete}, Versions::Channel},
  });
}

void StoreMoneyData::Clear() {
  PATCHABLE(this);
  ClearWith(mStoreMoneyDic, mStoreTypeMoneyDic, mSeverStoreMoneyDic, mStoreGiftDic, mAllPayTypeDic,
            mMenuPayTypeDic, mPayTypeDic, mPaySubTypeDic, mPayAwardDic, mCloudShopGoodsDic, mFreeItemList);
  mRoundTableData = nullptr;
  // The version goes back together with the menu in mAllPayTypeDic that it describes; -1 is also
  // what a menu without a version gets.
  mStoreVersion = "-1";
}

void StoreMoneyData::LoadStoreMoneyComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mStoreMoneyDic, mStoreTypeMoneyDic)
      .Each<StoreMoney>("charge_shops/charge_shop", [](const Own<StoreMoney>& row) {
        // Both maps share one row object. IDs 10 and 11 with sub type 3 both stay in the first
        // map, while the second ends with 11 for type 3.
        mStoreMoneyDic.Store(row->ID, row);
        mStoreTypeMoneyDic.Store(row->sub_type, row);
      });
}

void StoreMoneyData::LoadStoreGiftComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mStoreGiftDic, "store_gifts/store_gift", &StoreGift::ID);
}

// The first row of a type makes its button, and each row with a new sub type a button below that.
void StoreMoneyData::LoadShopBtnComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto add = [](const TbXmlNode&) {
    const int id = Column("ID"), type = Column("Type"), shop = Column("ShopId");
    if (!mShopBtnItemDic.contains(type)) {
      Own<ShopBtnItem> button = Make<ShopBtnItem>();
      button->Type = type;
      // A ShopId of 0 stands for the row's own ID: ID 7 with ShopId 0 gives shop 7, with ShopId 12
      // it gives shop 12.
      button->ShopId = shop != 0 ? shop : id;
      button->mShopBtnSubItemDic.clear();
      mShopBtnItemDic.Store(type, button);
    }
    const int subType = Column("SubType");
    // Sub type 0 marks a row that makes no sub-button. The lookup with `at` can't fail, since the
    // block above has made sure of the type.
    if (subType == 0 || mShopBtnItemDic.at(type)->mShopBtnSubItemDic.contains(subType)) return;
    Own<ShopBtnSubItem> below = Make<ShopBtnSubItem>();
    below->Type = type;
    below->SubType = subType;
    below->ShopId = shop != 0 ? shop : id;
    mShopBtnItemDic.at(type)->mShopBtnSubItemDic.Store(subType, below);
  };
  // The old buttons go before the rows are read; otherwise the test for a known type would keep
  // them and pass over the new ones.
  ConfigFile(o).Empty(mShopBtnItemDic).Each("shop_exchange_manages/shop_exchange_manage", add).Mark(mLoaded);
}

const RowMap<int64_t, StoreMoney>& StoreMoneyData::GetStoreMoneyDic() {
  PATCHABLE();
  return mStoreMoneyDic;
}

StoreMoney* StoreMoneyData::GetStoreMoneyItem(int64_t Id) {
  PATCHABLE(Id);
  return mStoreMoneyDic.Find(Id);
}

StoreMoney* StoreMoneyData::GetStoreMoneyItemByType(int Type) {
  PATCHABLE(Type);
  return mStoreTypeMoneyDic.Find(Type);
}

std::vector<StoreMoney*> StoreMoneyData::GetClienXianGouDataList(int subType) {
  PATCHABLE(subType);
  return AllWhere(mStoreMoneyDic, &StoreMoney::sub_type, subType);
}

std::string StoreMoneyData::ByProductIDGetItem(const std::string& ProductID) {
  PATCHABLE(ProductID);
  return FieldOr(FirstWhere(mStoreMoneyDic, &StoreMoney::ProductID, ProductID), &StoreMoney::money_num);
}

const RowMap<int64_t, StoreGift>& StoreMoneyData::GetStoreGiftDic() {
  PATCHABLE();
  return mStoreGiftDic;
}

StoreGift* StoreMoneyData::GetStoreGiftItem(int64_t Id) {
  PATCHABLE(Id);
  return mStoreGiftDic.Find(Id);
}

const RowMap<int, ShopBtnItem>& StoreMoneyData::GetShopBtnItem() {
  PATCHABLE();
  return mShopBtnItemDic;
}

ShopBtnItem* StoreMoneyData::GetShopBtnDataByShopId(int shopId) {
  PATCHABLE(shopId);
  // Compares the shops of the main buttons alone; a shop that only a sub-button names ends in the
  // fallback.
  ShopBtnItem* button = FirstWhere(mShopBtnItemDic, &ShopBtnItem::ShopId, shopId);
  return button ? button : mShopBtnItemDic.Find(kDefaultShopButton);
}

ShopBtnItem* StoreMoneyData::GetShopBtnDataByCapitalType(int capitalType) {
  PATCHABLE(capitalType);
  ShopBtnItem* button = FirstWhere(mShopBtnItemDic, &ShopBtnItem::CapitalType, capitalType);
  return button ? button : mShopBtnItemDic.Find(kDefaultShopButton);
}

int StoreMoneyData::GetShopIdaByCapitalType(int capitalType) {
  PATCHABLE(capitalType);
  return FieldOr(FirstWhere(mShopBtnItemDic, &ShopBtnItem::CapitalType, capitalType), &ShopBtnItem::ShopId,
                 kDefaultShop);
}

void StoreMoneyData::DrovaneJson(int64_t uid, const std::string& strResult) {
  PATCHABLE(uid, strResult);
  if (strResult.empty()) return LogManager::LogError("===DrovaneJson Json is null or empty!===");
  auto document = nlohmann::json::parse(strResult, nullptr, false);
  if (document.is_discarded()) throw Error("the videos of the user {} are no JSON", uid);
  if (document.is_null()) return LogManager::LogError("===Json data is null===");
  if (!document.contains("user_info")) return LogManager::LogError("===Json Keys data is null===");

  std::vector<Own<DrovaneItem>> videos;
  // On a missing list the index operator adds a null, which has nothing to iterate, so the user
  // gets an empty list.
  for (const nlohmann::json& entry : document["video_list"]) {
    DrovaneItem& video = *videos.emplace_back(Make<DrovaneItem>());
    video.nickname = JsonText(document["user_info"], "nickname");
    video.avatar = JsonText(document["user_info"], "avatar");
    video.video_id = JsonText(entry, "video_id");
    video.cover = JsonText(entry, "cover");
    video.download_url = JsonText(entry, "download_url");
    video.like_count = JsonText(entry, "like_count");
  }
  // Stored only when complete: an error or early return above leaves the videos that the user
  // already had.
  mDrovaneDic[uid] = std::move(videos);
}

bool StoreMoneyData::IsHaveDrovaneUid(int64_t uid) {
  PATCHABLE(uid);
  // Also true for a user whose stored list is empty.
  return mDrovaneDic.contains(uid);
}

const std::vector<Own<DrovaneItem>>* StoreMoneyData::ByUidGetDrovaneData(int64_t uid) {
  PATCHABLE(uid);
  return Lookup(std::as_const(mDrovaneDic), uid);
}

}  // namespace game
