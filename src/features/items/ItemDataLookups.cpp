#include "features/items/ItemData.h"

#include "features/items/equipment/EquipmentData.h"
#include "features/store/tables/AuctionData.h"

namespace game {

void ItemData::GetItemData(int64_t itemid, Own<ItemDataItem>& mvdata) {
  PATCHABLE(itemid, mvdata);
  mvdata = Own<ItemDataItem>(GetItem(itemid));
}

std::optional<std::string> ItemData::GetPhoto(int64_t itemId) {
  PATCHABLE(itemId);
  return FieldOrNothing(GetItem(itemId), &ItemDataItem::Photo);
}

int ItemData::GetColorLevel(int64_t itemId) {
  PATCHABLE(itemId);
  return FieldOr(GetItem(itemId), &ItemDataItem::ColorLevel);
}

std::vector<Own<ItemCost>>* ItemData::GetItemCompose(int64_t itemId) {
  PATCHABLE(itemId);
  ItemDataItem* item = GetItem(itemId);
  return item ? &item->Compose : nullptr;
}

void ItemData::GetChipIdAndCount(int64_t itemId, int64_t& chipId, int& chipCount) {
  PATCHABLE(itemId, chipId, chipCount);
  if (const ItemDataItem* item = GetItem(itemId)) chipId = item->chipid, chipCount = item->chipcount;
}

void ItemData::GetItemComposeRef(int64_t itemid, int index, int64_t& id, int& count) {
  PATCHABLE(itemid, index, id, count);
  if (Own<ItemCost> cost = EntryAt(GetItemCompose(itemid), index).value_or(nullptr))
    id = cost->ID, count = cost->Count;
}

ItemDataItem* ItemData::GetItemByItemTypeAndLevel(int itemType, int level) {
  PATCHABLE(itemType, level);
  return FirstWhere(
      mItemDic, [&](const ItemDataItem& item) { return item.ItemType == itemType && item.Level == level; },
      true);
}

std::string ItemData::GetEquipEffect(int64_t equipId, int enchantLevel, int job) {
  PATCHABLE(equipId, enchantLevel, job);
  constexpr std::array kColumnOfJob{&EquipmentEnchant::mEffect3, &EquipmentEnchant::mEffect1,
                                    &EquipmentEnchant::mEffect2, &EquipmentEnchant::mEffect4};
  if (job < 1 || job > std::ssize(kColumnOfJob)) return "";
  return FieldOr(EquipmentData::GetEquipmentEnchant(enchantLevel), kColumnOfJob[job - 1]);
}

std::optional<std::vector<MedicineItem*>> ItemData::GetMedicineItemByLuaTable(int type) {
  PATCHABLE(type);
  const auto* medicines = Lookup(mMedicineDic, type);
  return medicines ? std::optional(medicines->List()) : std::nullopt;
}

bool ItemData::IsMedicineItem(int64_t itemId) {
  PATCHABLE(itemId);
  return std::ranges::any_of(mMedicineDic, [&](const auto& kind) { return kind.second.contains(itemId); });
}

std::string ItemData::RandomPropId(int64_t itemId, int star) {
  PATCHABLE(itemId, star);
  auto chances = ReadDelimited<std::vector<std::string>>(
      mEquipStarDic.Get(itemId, &EquipStarDataItem::RandomEntryProb), ",");
  return EntryAt(chances, int64_t(star) - 1).value_or("");
}

static std::pair<int, int> AuctionKindOf(const CatalogueItem& row) {
  return {row.MainTypeID(), row.SubType()};
}

static std::tuple<int, int, int> AuctionShelfOf(const CatalogueItem& row) {
  return {row.MainTypeID(), row.SubType(), row.MinType()};
}

std::vector<ItemDataItem*> ItemData::GetItemListByAuctionType(int mainType, int subType, int minType) {
  PATCHABLE(mainType, subType, minType);
  return AllWhere(mItemDic, AuctionShelfOf, std::tuple(mainType, subType, minType));
}

std::vector<ItemDataItem*> ItemData::GetPmItemListByAuctionType(int mainType, int subType) {
  PATCHABLE(mainType, subType);
  return AllWhere(mItemDic, AuctionKindOf, std::pair(mainType, subType));
}

std::vector<EquipDataItem*> ItemData::GetEquipListBySuctionType(int mainType, int subType, int minType) {
  PATCHABLE(mainType, subType, minType);
  constexpr int kMainGenre = 1;
  const AuctionGenreInfo* genre = AuctionData::GetGenreInfo(kMainGenre, mainType);
  if (!genre) return {};
  auto shelfOf = [&](const EquipDataItem& row) {
    return genre->Uncommon ? std::tuple(row.UncommonMainTypeID, row.UncommonSubType, row.UncommonMinType)
                           : AuctionShelfOf(row);
  };
  return AllWhere(mEquipDic, shelfOf, std::tuple(mainType, subType, minType));
}

std::vector<EquipDataItem*> ItemData::GetPmEquipListByAuctionType(int mainType, int subType) {
  PATCHABLE(mainType, subType);
  return AllWhere(mEquipDic, AuctionKindOf, std::pair(mainType, subType));
}

}  // namespace game
