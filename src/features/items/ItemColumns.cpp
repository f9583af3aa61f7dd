#include "app/log/LogManager.h"
#include "app/tools/DelimitedText.h"
#include "features/items/ItemData.h"

// How the rows of items and equipment are read, column by column, and the columns that ItemData keeps.

namespace game {

namespace {

// The entries that have exactly two parts.
std::vector<std::array<std::string_view, 2>> Pairs(std::string_view text, std::string_view separators) {
  std::vector<std::array<std::string_view, 2>> pairs;
  for (const DelimitedText& entry : DelimitedText{text, separators}.Parts()) {
    std::vector<DelimitedText> parts = entry.Parts();
    if (parts.size() == 2) pairs.push_back({parts[0].text, parts[1].text});
  }
  return pairs;
}

// "5,2;7,1": item and count. Other entries are left out.
std::vector<Own<ItemCost>> ReadCosts(const std::string& text) {
  std::vector<Own<ItemCost>> costs;
  for (const auto& [id, count] : Pairs(text, ";,"))
    costs.push_back(Make<ItemCost>(ParseNumber<int64_t>(id), ParseNumber<int>(count)));
  return costs;
}

// "601:3,602": item and count, of which there is one when it isn't said.
std::vector<Own<ItemCost>> ReadChoices(const std::string& text) {
  std::vector<Own<ItemCost>> choices;
  for (const DelimitedText& entry : DelimitedText{text, ",:"}.Parts()) {
    if (entry.text.empty()) continue;
    std::vector<DelimitedText> parts = entry.Parts();
    choices.push_back(Make<ItemCost>(ParseNumber<int>(parts[0].text),
                                     parts.size() > 1 ? ParseNumber<int>(parts[1].text) : 1));
  }
  return choices;
}

// Names of effects by a number. Only entries of exactly two parts count, and of a number only the first.
template <class Key>
tsl::ordered_map<Key, std::string> ReadEffects(const std::string& text, std::string_view separators) {
  tsl::ordered_map<Key, std::string> effects;
  for (const auto& [key, name] : Pairs(text, separators))
    if (!effects.emplace(ParseNumber<Key>(key), name).second)
      LogManager::LogError("equipment.xml Repeat effect ", key, " in ", text);
  return effects;
}

Nullable<std::vector<int>> ReadWay(const TbXmlNode& node) {
  std::string way = node.GetStringValue("Way");
  if (way.empty()) return {};
  return ParseNumbers<int>(way);
}

// Adds a row to a catalogue and, when it can be sold there, to the auction's list.
template <class Row>
void AddRow(const Own<Row>& row, RowMap<int64_t, Row>& rows, std::vector<Own<Row>>& auction) {
  rows.Store(row->ID, row);
  if (row->CanSellInAuction == 1 && row->SubType() != 0) auction.push_back(row);
}

}  // namespace

void ItemData::AddItemData(const TbXmlNode& node) {
  PATCHABLE(node);
  Own<ItemDataItem> row = ReadRow<ItemDataItem>(node);
  sLimitMaxLevel->Add(row->ID, node.GetUShortValue("LimitMaxLevel"));
  sEffectID->Add(row->ID, node.GetStringValue("EffectID"));
  sEffectValue1->Add(row->ID, node.GetStringValue("EffectValue1"));
  sEffectValue2->Add(row->ID, node.GetStringValue("EffectValue2"));
  row->SelectItemList = ReadChoices(node.GetStringValue("SelectItem"));
  AddRareColumns(node, row->ID);
  row->Compose = ReadCosts(node.GetStringValue("Compose"));
  row->Way = ReadWay(node);
  // A channel's item takes the place of the earlier one there, too.
  if (ItemDataItem* earlier = mItemDic.Find(row->ID))
    std::erase_if(mAuctionItemList, [&](const Own<ItemDataItem>& listed) { return listed.Get() == earlier; });
  AddRow(row, mItemDic, mAuctionItemList);
}

void ItemData::AddEquipData(const TbXmlNode& node) {
  PATCHABLE(node);
  Own<EquipDataItem> row = ReadRow<EquipDataItem>(node);
  sItemType->Add(row->ID, node.GetByteValue("ItemType"));
  sIsUse->Add(row->ID, node.GetIntValue("IsUse", 1));
  sIsSell->Add(row->ID, node.GetByteValue("IsSell"));
  AddRareColumns(node, row->ID);
  row->ModelEffect = ReadEffects<int64_t>(node.GetStringValue("ModelEffect"), ",:");
  row->StarEffect = ReadEffects<int>(node.GetStringValue("StarEffect"), ";,");
  sRandom->Add(row->ID, node.GetByteValue("Random"));
  row->Compose = ReadCosts(node.GetStringValue("Compose"));
  row->Way = ReadWay(node);
  AddRow(row, mEquipDic, mAuctionEquipList);
}

void ItemData::AddRareColumns(const TbXmlNode& node, int64_t id) {
  PATCHABLE(node, id);
  sMainTypeID->Add(id, node.GetByteValue("MainTypeID"));
  sSubType->Add(id, node.GetUShortValue("SubType"));
  sMinType->Add(id, node.GetUShortValue("MinType"));
  sUncommon->Add(id, node.GetByteValue("Uncommon"));
  sPreSellTime->Add(id, node.GetIntValue("PreSellTime"));
  sWorldAuctionBidPrice->Add(id, node.GetIntValue("WorldAuctionBidPrice"));
  sGuildAuctionBidPrice->Add(id, node.GetIntValue("GuildAuctionBidPrice"));
  sWorldAuctionBuyPrice->Add(id, node.GetIntValue("WorldAuctionBuyPrice"));
  sGuildAuctionBidMaxPrice->Add(id, node.GetIntValue("GuildAuctionBidMaxPrice"));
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
