#include "app/log/LogManager.h"
#include "app/tools/DelimitedText.h"
#include "features/items/ItemData.h"

// How the rows of items and equipment are read, column by column, and the columns that ItemData keeps.

namespace game {

// Names of effects by a number. Only entries of exactly two parts count, and of a number only the first.
template <class Key>
static tsl::ordered_map<Key, std::string> ReadEffects(const std::string& text, std::string_view separators) {
  tsl::ordered_map<Key, std::string> effects;
  for (const DelimitedText& entry : DelimitedText{text, separators}.Parts())
    if (std::vector<DelimitedText> parts = entry.Parts(); parts.size() == 2)
      if (!effects.emplace(ParseNumber<Key>(parts[0].text), parts[1].text).second)
        LogManager::LogError("equipment.xml Repeat effect ", parts[0].text, " in ", text);
  return effects;
}

tsl::ordered_map<int64_t, std::string> EquipDataItem::ModelEffects(std::string text) {
  return ReadEffects<int64_t>(text, ",:");
}

tsl::ordered_map<int, std::string> EquipDataItem::StarEffects(std::string text) {
  return ReadEffects<int>(text, ";,");
}

// "601:3,602": item and count, of which there is one when it isn't said.
std::vector<Own<ItemCost>> ItemDataItem::Choices(std::string text) {
  std::vector<Own<ItemCost>> choices;
  for (const DelimitedText& entry : DelimitedText{text, ",:"}.Parts()) {
    if (entry.text.empty()) continue;
    std::vector<DelimitedText> parts = entry.Parts();
    const int item = ParseNumber<int>(parts[0].text);
    choices.push_back(Make<ItemCost>(item, parts.size() > 1 ? ParseNumber<int>(parts[1].text) : 1));
  }
  return choices;
}

CatalogueItem::Kept CatalogueItem::KeepTypes() const {
  ItemData::sMainTypeID->Add(ID, Column("MainTypeID").As<uint8_t>());
  ItemData::sSubType->Add(ID, Column("SubType").As<uint16_t>());
  ItemData::sMinType->Add(ID, Column("MinType").As<uint16_t>());
  return {};
}

CatalogueItem::Kept CatalogueItem::KeepPrices() const {
  ItemData::sUncommon->Add(ID, Column("Uncommon").As<uint8_t>());
  ItemData::sPreSellTime->Add(ID, Column("PreSellTime").As<int>());
  ItemData::sWorldAuctionBidPrice->Add(ID, Column("WorldAuctionBidPrice").As<int>());
  ItemData::sGuildAuctionBidPrice->Add(ID, Column("GuildAuctionBidPrice").As<int>());
  ItemData::sWorldAuctionBuyPrice->Add(ID, Column("WorldAuctionBuyPrice").As<int>());
  ItemData::sGuildAuctionBidMaxPrice->Add(ID, Column("GuildAuctionBidMaxPrice").As<int>());
  return {};
}

CatalogueItem::Kept ItemDataItem::KeepLimitMaxLevel() const {
  ItemData::sLimitMaxLevel->Add(ID, Column("LimitMaxLevel").As<uint16_t>());
  return {};
}

CatalogueItem::Kept ItemDataItem::KeepEffectID() const {
  ItemData::sEffectID->Add(ID, Column("EffectID").As<std::string>());
  return {};
}

CatalogueItem::Kept ItemDataItem::KeepEffectValues() const {
  ItemData::sEffectValue1->Add(ID, Column("EffectValue1").As<std::string>());
  ItemData::sEffectValue2->Add(ID, Column("EffectValue2").As<std::string>());
  return {};
}

CatalogueItem::Kept EquipDataItem::KeepItemType() const {
  ItemData::sItemType->Add(ID, Column("ItemType").As<uint8_t>());
  return {};
}

CatalogueItem::Kept EquipDataItem::KeepUse() const {
  ItemData::sIsUse->Add(ID, Column("IsUse").Or(1).As<int>());
  ItemData::sIsSell->Add(ID, Column("IsSell").As<uint8_t>());
  return {};
}

CatalogueItem::Kept EquipDataItem::KeepRandom() const {
  ItemData::sRandom->Add(ID, Column("Random").As<uint8_t>());
  return {};
}

// Adds a row to a catalogue and, when it can be sold there, to the auction's list.
template <class Row>
static void AddRow(const Own<Row>& row, RowMap<int64_t, Row>& rows, std::vector<Own<Row>>& auction) {
  rows.Store(row->ID, row);
  if (row->CanSellInAuction == 1 && row->SubType() != 0) auction.push_back(row);
}

void ItemData::AddItemData(const TbXmlNode& node) {
  PATCHABLE(node);
  Own<ItemDataItem> row = ReadRow<ItemDataItem>(node);
  // A channel's item takes the place of the earlier one there, too.
  if (ItemDataItem* earlier = mItemDic.Find(row->ID))
    std::erase_if(mAuctionItemList, [&](const Own<ItemDataItem>& listed) { return listed.Get() == earlier; });
  AddRow(row, mItemDic, mAuctionItemList);
}

void ItemData::AddEquipData(const TbXmlNode& node) {
  PATCHABLE(node);
  AddRow(ReadRow<EquipDataItem>(node), mEquipDic, mAuctionEquipList);
}

uint16_t ItemDataItem::LimitMaxLevel() const {
  PATCHABLE(this);
  return ItemData::sLimitMaxLevel->GetValue(ID).As<uint16_t>();
}

std::string ItemDataItem::EffectID() const {
  PATCHABLE(this);
  return ItemData::sEffectID->GetValue(ID).AsText();
}

std::string ItemDataItem::EffectValue1() const {
  PATCHABLE(this);
  return ItemData::sEffectValue1->GetValue(ID).AsText();
}

std::string ItemDataItem::EffectValue2() const {
  PATCHABLE(this);
  return ItemData::sEffectValue2->GetValue(ID).AsText();
}

uint8_t CatalogueItem::MainTypeID() const {
  PATCHABLE(this);
  return ItemData::sMainTypeID->GetValue(ID).As<uint8_t>();
}

uint16_t CatalogueItem::SubType() const {
  PATCHABLE(this);
  return ItemData::sSubType->GetValue(ID).As<uint16_t>();
}

int CatalogueItem::MinType() const {
  PATCHABLE(this);
  return ItemData::sMinType->GetValue(ID).As<int>();
}

uint8_t CatalogueItem::Uncommon() const {
  PATCHABLE(this);
  return ItemData::sUncommon->GetValue(ID).As<uint8_t>();
}

int CatalogueItem::PreSellTime() const {
  PATCHABLE(this);
  return ItemData::sPreSellTime->GetValue(ID).As<int>();
}

int CatalogueItem::GuildAuctionBidPrice() const {
  PATCHABLE(this);
  return ItemData::sGuildAuctionBidPrice->GetValue(ID).As<int>();
}

int CatalogueItem::WorldAuctionBidPrice() const {
  PATCHABLE(this);
  return ItemData::sWorldAuctionBidPrice->GetValue(ID).As<int>();
}

int CatalogueItem::WorldAuctionBuyPrice() const {
  PATCHABLE(this);
  return ItemData::sWorldAuctionBuyPrice->GetValue(ID).As<int>();
}

int CatalogueItem::GuildAuctionBidMaxPrice() const {
  PATCHABLE(this);
  return ItemData::sGuildAuctionBidMaxPrice->GetValue(ID).As<int>();
}

uint8_t EquipDataItem::ItemType() const {
  PATCHABLE(this);
  return ItemData::sItemType->GetValue(ID).As<uint8_t>();
}

int EquipDataItem::IsUse() const {
  PATCHABLE(this);
  return ItemData::sIsUse->GetValue(ID).As<int>();
}

uint8_t EquipDataItem::IsSell() const {
  PATCHABLE(this);
  return ItemData::sIsSell->GetValue(ID).As<uint8_t>();
}

uint8_t EquipDataItem::CantBaptize() const {
  PATCHABLE(this);
  return ItemData::sRandom->GetValue(ID).As<uint8_t>();
}

}  // namespace game
