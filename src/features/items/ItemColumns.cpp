#include "app/log/LogManager.h"
#include "app/tools/ParseNumber.h"
#include "features/items/ItemData.h"

// The columns of items and equipment that have a form of their own, and those that ItemData keeps.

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

}  // namespace

std::vector<Own<ItemCost>> ItemDataItem::ReadCosts(const std::string& text) {
  std::vector<Own<ItemCost>> costs;
  for (const auto& [id, count] : Pairs(text, ";,"))
    costs.push_back(Make<ItemCost>(ParseNumber<int64_t>(id), ParseNumber<int>(count)));
  return costs;
}

std::vector<Own<ItemCost>> ItemDataItem::ReadChoices(const std::string& text) {
  PATCHABLE(text);
  std::vector<Own<ItemCost>> choices;
  for (const DelimitedText& entry : DelimitedText{text, ",:"}.Parts()) {
    if (entry.text.empty()) continue;
    std::vector<DelimitedText> parts = entry.Parts();
    choices.push_back(Make<ItemCost>(ParseNumber<int>(parts[0].text),
                                     parts.size() > 1 ? ParseNumber<int>(parts[1].text) : 1));
  }
  return choices;
}

template <class Key>
tsl::ordered_map<Key, std::string> EquipDataItem::ReadEffects(const std::string& text,
                                                              std::string_view separators) {
  tsl::ordered_map<Key, std::string> effects;
  for (const auto& [key, name] : Pairs(text, separators))
    if (!effects.emplace(ParseNumber<Key>(key), name).second)
      LogManager::LogError("equipment.xml Repeat effect ", key, " in ", text);
  return effects;
}
template tsl::ordered_map<int, std::string> EquipDataItem::ReadEffects(const std::string&, std::string_view);
template tsl::ordered_map<int64_t, std::string> EquipDataItem::ReadEffects(const std::string&,
                                                                           std::string_view);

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
