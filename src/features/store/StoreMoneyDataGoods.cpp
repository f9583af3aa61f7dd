/*
 * Holds what the server sends for the store: its goods, the free ones among the cloud shop's, and
 * the menu of tabs, sub-tabs and sorts. LoaderStoreTab4Data rebuilds three collections together,
 * and goods of main type 5 are shared between the map by ID and the groups by sub type.
 * AddStorePayTypeData rebuilds the menu on its own, merging frames that repeat a type. Between
 * loads, UpdateFreeItemInfo changes whether a free item is still available.
 */
#include "features/store/StoreMoneyData.h"

#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/ParseXml.h"
#include "features/store/ServerXml.h"

namespace game {

namespace {

constexpr int kCloudShop = 5;  // a main type

Own<StoreMoney> ReadServerGoods(const AttributeReader& read) {
  auto goods = Make<StoreMoney>();
  read("ID", goods->ID);
  read("GoodsName", goods->GiftName);
  // Only flag 1 makes the text a key for TextData; with another flag the text itself is the name,
  // and a name without a flag stays as read.
  if (auto name = FlaggedText::Of(goods->GiftName))
    goods->GiftName = name->flag == "1" ? TextData::GetText(name->text) : name->text;
  read("MainType", goods->MainType);
  read("SubType", goods->sub_type);
  read("SortType", goods->SortType);
  read("Picture", goods->capital_bigpic);
  read("Job", goods->Job);
  read("Trigger", goods->Trigger);
  read("ProductID", goods->ProductID);
  read("Price", goods->money_num);
  read("CapitalType", goods->capital_type);
  read("Discount", goods->Discount);
  read("LimitCount", goods->LimitNum);
  read("LimitType", goods->LimitType);
  read("DeadlineTime", goods->Deadline);
  read("BeginTime", goods->BeginTime);
  read("ItemList1", goods->ItemList1);
  return goods;
}

void AddToCloudShop(const Own<StoreMoney>& goods) {
  StoreMoneyData::mCloudShopGoodsDic[goods->sub_type].push_back(goods);
  // A price above 0 ends here; what remains is free and counts as available until
  // UpdateFreeItemInfo is told a number.
  if (GameTools::DoubleParse(goods->money_num) > 0) return;
  FreeItemInfo& free = *StoreMoneyData::mFreeItemList.emplace_back(Make<FreeItemInfo>());
  free.itemId = goods->ID;
  free.subType = goods->sub_type;
  free.hasNum = true;
  free.limitNum = goods->LimitNum;
}

// A main type that comes again joins the first.
Own<StoreMenuRoot> AddMainFrame(const AttributeReader& frame) {
  int type = frame.Get<int>("MainType");
  // The earlier tab comes back unchanged, so the ID and description of its first frame stand.
  if (StoreMenuRoot* known = StoreMoneyData::mAllPayTypeDic.Find(type)) return Own(known);
  auto tab = Make<StoreMenuRoot>();
  frame("ID", tab->ID);
  tab->Type = type;
  frame("MainTypeDesc", tab->TypeDes);
  tab->PaySubTypeList.clear();
  StoreMoneyData::mAllPayTypeDic.Store(type, tab);
  return tab;
}

// And so does a sub type.
void AddSubFrame(StoreMenuRoot& tab, const AttributeReader& frame) {
  auto fresh = Make<SubMenu>();
  frame("SubType", fresh->SubType);
  frame("SubTypeDesc", fresh->SubTypeDes);
  fresh->PayRdTypeList.clear();
  tab.PaySubTypeList.Store(fresh->SubType, fresh, Repeated::kIgnored);
  // May be an earlier menu instead of `fresh`: a second SubFrame of type 3 isn't stored, but its
  // sorts join the first's list, carrying the second's description.
  const Own<SubMenu> menu = tab.PaySubTypeList.at(fresh->SubType);

  for (pugi::xml_node element : frame.element.children("SortFrame")) {
    AttributeReader read{element};
    auto sort = Make<PayType>();
    sort->ID = tab.ID;
    sort->Type = tab.Type;
    sort->TypeDes = tab.TypeDes;
    sort->SubType = fresh->SubType;
    sort->SubTypeDes = fresh->SubTypeDes;
    read("SortType", sort->MinType);
    read("SortTypeDesc", sort->MinTypeDes);
    // A sort with a negative type is left out of the menu.
    if (sort->MinType >= 0) menu->PayRdTypeList[sort->MinType].push_back(sort);
  }
}

}  // namespace

void StoreMoneyData::LoaderStoreTab4Data(const std::string& str) {
  PATCHABLE(str);
  // Emptied before the check, so an empty text takes the goods away, and a malformed one that
  // raises leaves none.
  mSeverStoreMoneyDic.clear();
  mCloudShopGoodsDic.clear();
  mFreeItemList.clear();
  if (str.empty()) return;
  const pugi::xml_document document = ParseXml(str, "the server's goods");
  for (pugi::xml_node element : document.child("Object").children("Property")) {
    Own<StoreMoney> goods = ReadServerGoods({element});
    if (goods->MainType == kCloudShop) AddToCloudShop(goods);
    mSeverStoreMoneyDic.Store(goods->ID, goods);
  }
}

std::vector<StoreMoney*> StoreMoneyData::GetXianGouDataList(int subType) {
  PATCHABLE(subType);
  return AllWhere(mSeverStoreMoneyDic, &StoreMoney::sub_type, subType);
}

int StoreMoneyData::GetCountBySubType(int subType) {
  PATCHABLE(subType);
  // Lookup, unlike the index operator, adds no empty group, which would make HasCloudShopGoods
  // true.
  auto* goods = Lookup(mCloudShopGoodsDic, subType);
  return goods ? int(goods->size()) : 0;
}

bool StoreMoneyData::HasFreeCount(int subType) {
  PATCHABLE(subType);
  return std::ranges::any_of(AllWhere(mFreeItemList, &FreeItemInfo::subType, subType), &FreeItemInfo::hasNum);
}

void StoreMoneyData::UpdateFreeItemInfo(int64_t itemId, int currNum) {
  PATCHABLE(itemId, currNum);
  for (FreeItemInfo* free : AllWhere(mFreeItemList, &FreeItemInfo::itemId, itemId))
    free->hasNum = currNum < free->limitNum;
}

void StoreMoneyData::GetTabList(int type, const SetTabItemCallback& callback) {
  PATCHABLE(type, callback);
  auto* found = Lookup(mCloudShopGoodsDic, type);
  if (!found || found->empty()) return callback(type, nullptr);
  // Walks a reversed copy whose handles hold the goods, so a callback that reloads them doesn't
  // pull the list from under the loop.
  for (const Own<StoreMoney>& goods : std::vector(found->rbegin(), found->rend()))
    callback(type, goods.Get());
}

bool StoreMoneyData::HasCloudShopGoods() {
  PATCHABLE();
  return !mCloudShopGoodsDic.empty();
}

void StoreMoneyData::AddStorePayTypeData(const std::string& str) {
  PATCHABLE(str);
  // Here an empty text keeps the present menu, unlike an empty text of goods, which clears those.
  if (str.empty()) return;
  mAllPayTypeDic.clear();
  const pugi::xml_document document = ParseXml(str, "the store's menu");
  pugi::xml_node root = document.child("ShopFrame");
  if (!root) return;
  SetStoreVersion(root.attribute("Version") ? AttributeReader{root}.Get<std::string>("Version") : "-1");
  for (pugi::xml_node element : root.children("MainFrame")) {
    const Own<StoreMenuRoot> tab = AddMainFrame({element});
    for (pugi::xml_node frame : element.children("SubFrame")) AddSubFrame(*tab, {frame});
  }
}

std::optional<std::vector<SubMenu*>> StoreMoneyData::GetSubList(int type) {
  PATCHABLE(type);
  StoreMenuRoot* tab = mAllPayTypeDic.Find(type);
  // No value means an unknown tab; a known tab without sub frames gives an empty list.
  return tab ? std::optional(tab->PaySubTypeList.List()) : std::nullopt;
}

std::optional<std::vector<PayType*>> StoreMoneyData::GetRdList(const SubMenu& subData, int subType) {
  PATCHABLE(subData, subType);
  std::vector<PayType*> all;
  for (const auto& [type, sorts] : subData.PayRdTypeList)
    for (const Own<PayType>& sort : sorts) all.push_back(&*sort);
  // The sorts of all types run together in one list, which is given only when the caller's subType
  // is the menu's own.
  return subType == subData.SubType && !all.empty() ? std::optional(all) : std::nullopt;
}

std::string StoreMoneyData::GetStoreVersion() {
  PATCHABLE();
  return mStoreVersion;
}

void StoreMoneyData::SetStoreVersion(const std::string& version) {
  PATCHABLE(version);
  mStoreVersion = version;
}

}  // namespace game
