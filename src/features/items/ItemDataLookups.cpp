/*
 * Answers questions about the loaded catalogues, from single fields of a row to whole auction
 * listings. The simple lookups go to a map by id and, without a row, give null or an empty or
 * default value, or leave their outputs alone. The listings walk a whole catalogue through RowsAt,
 * which compares the place of each row, a pair or triple of type numbers, with the one asked for.
 */
#include "features/items/ItemData.h"

#include "features/items/equipment/EquipmentData.h"
#include "features/store/tables/AuctionData.h"

namespace game {

void ItemData::GetItemData(int64_t itemid, Own<ItemDataItem>& mvdata) {
  PATCHABLE(itemid, mvdata);
  // Assigned in either case, so an unknown id clears what mvdata held.
  mvdata = Own<ItemDataItem>(mItemDic.Find(itemid));
}

std::optional<std::string> ItemData::GetPhoto(int64_t itemId) {
  PATCHABLE(itemId);
  return FieldOrNothing(mItemDic.Find(itemId), &ItemDataItem::Photo);
}

int ItemData::GetColorLevel(int64_t itemId) {
  PATCHABLE(itemId);
  return FieldOr(mItemDic.Find(itemId), &ItemDataItem::ColorLevel);
}

std::vector<Own<ItemCost>>* ItemData::GetItemCompose(int64_t itemId) {
  PATCHABLE(itemId);
  ItemDataItem* item = mItemDic.Find(itemId);
  return item ? &item->Compose : nullptr;
}

void ItemData::GetChipIdAndCount(int64_t itemId, int64_t& chipId, int& chipCount) {
  PATCHABLE(itemId, chipId, chipCount);
  if (const ItemDataItem* item = mItemDic.Find(itemId)) chipId = item->chipid, chipCount = item->chipcount;
}

void ItemData::GetItemComposeRef(int64_t itemid, int index, int64_t& id, int& count) {
  PATCHABLE(itemid, index, id, count);
  // An unknown item, an index out of range and a null entry all end here alike, with id and count
  // unchanged.
  if (Own<ItemCost> cost = EntryAt(mItemDic.Find(itemid, &ItemDataItem::Compose), index).value_or(nullptr))
    id = cost->ID, count = cost->Count;
}

ItemDataItem* ItemData::GetItemByItemTypeAndLevel(int itemType, int level) {
  PATCHABLE(itemType, level);
  // A row's Level is a single byte, so a level above 255 matches nothing.
  return FirstWhere(
      mItemDic, [&](const ItemDataItem& item) { return item.ItemType == itemType && item.Level == level; },
      true);
}

Nullable<std::string> ItemData::GetEquipEffect(int64_t equipId, int enchantLevel, int job) {
  PATCHABLE(equipId, enchantLevel, job);
  const EquipmentEnchant* enchantment = EquipmentData::GetEquipmentEnchant(enchantLevel);
  return enchantment ? enchantment->EffectOf(job) : "";
}

std::optional<std::vector<MedicineItem*>> ItemData::GetMedicineItemByLuaTable(int type) {
  PATCHABLE(type);
  const auto* medicines = Lookup(mMedicineDic, type);
  // An unknown type gives no list at all, which a caller can tell from an empty one.
  return medicines ? std::optional(medicines->List()) : std::nullopt;
}

bool ItemData::IsMedicineItem(int64_t itemId) {
  PATCHABLE(itemId);
  // Item ids are the inner keys, so each kind has to be asked in turn.
  return std::ranges::any_of(mMedicineDic, [&](const auto& kind) { return kind.second.contains(itemId); });
}

std::string ItemData::RandomPropId(int64_t itemId, int star) {
  PATCHABLE(itemId, star);
  auto chances = ReadDelimited<std::vector<std::string>>(
      mEquipStarDic.Get(itemId, &EquipStarDataItem::RandomEntryProb), ",");
  // Stars count from 1 and entries from 0: of "10,20,30", star 2 gives "20", while 0 or 4 gives an
  // empty text. The subtraction is done in 64 bits, so even the lowest int can't overflow.
  return EntryAt(chances, int64_t(star) - 1).value_or("");
}

static std::pair<int, int> AuctionKindOf(const CatalogueItem& row) {
  return {row.MainTypeID(), row.SubType()};
}

// The finer place, used where MinType matters. The Pm listings compare AuctionKindOf instead and
// so gather every MinType of a subtype.
static std::tuple<int, int, int> AuctionShelfOf(const CatalogueItem& row) {
  return {row.MainTypeID(), row.SubType(), row.MinType()};
}

// Goes over a copy, as a script that stands in for a column's property may change the catalogue.
template <class Row, class Place, class T>
static std::vector<Own<Row>> RowsAt(const RowMap<int64_t, Row>& catalogue, Place placeOf, const T& place) {
  // These references also keep each row alive while placeOf runs, even if a script drops it from
  // the catalogue.
  std::vector<Own<Row>> rows;
  for (const auto& [id, row] : catalogue) rows.push_back(row);
  std::erase_if(rows, [&](const Own<Row>& row) { return placeOf(*row) != place; });
  return rows;
}

std::vector<Own<ItemDataItem>> ItemData::GetItemListByAuctionType(int mainType, int subType, int minType) {
  PATCHABLE(mainType, subType, minType);
  // Searches the whole catalogue rather than mAuctionItemList, so CanSellInAuction plays no part
  // in the result.
  return RowsAt(mItemDic, AuctionShelfOf, std::tuple(mainType, subType, minType));
}

std::vector<Own<ItemDataItem>> ItemData::GetPmItemListByAuctionType(int mainType, int subType) {
  PATCHABLE(mainType, subType);
  return RowsAt(mItemDic, AuctionKindOf, std::pair(mainType, subType));
}

std::vector<Own<EquipDataItem>> ItemData::GetEquipListBySuctionType(int mainType, int subType, int minType) {
  PATCHABLE(mainType, subType, minType);
  constexpr int kMainGenre = 1;
  const AuctionGenreInfo* genre = AuctionData::GetGenreInfo(kMainGenre, mainType);
  // A main type without a genre gives an empty list before a row is looked at.
  if (!genre) return {};
  // The genre decides which numbers place a row. Equipment with common place (2, 5, 1) and
  // uncommon place (9, 1, 0) is found under the second only if genre 9 is uncommon, and under the
  // first only if genre 2 isn't.
  auto shelfOf = [isUncommon = genre->Uncommon](const EquipDataItem& row) {
    return isUncommon ? std::tuple(row.UncommonMainTypeID, row.UncommonSubType, row.UncommonMinType)
                      : AuctionShelfOf(row);
  };
  return RowsAt(mEquipDic, shelfOf, std::tuple(mainType, subType, minType));
}

std::vector<Own<EquipDataItem>> ItemData::GetPmEquipListByAuctionType(int mainType, int subType) {
  PATCHABLE(mainType, subType);
  // Compares the common type numbers without asking for the genre, unlike
  // GetEquipListBySuctionType.
  return RowsAt(mEquipDic, AuctionKindOf, std::pair(mainType, subType));
}

}  // namespace game
