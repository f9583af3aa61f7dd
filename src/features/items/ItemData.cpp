#include "features/items/ItemData.h"

#include "app/scripting/LuaManager.h"
#include "config/ScriptRows.h"

namespace game {

void ItemData::Init() {
  PATCHABLE();
  LoadConfigs({
      {"item", LoaditemDataComplete, Versions::Channel},
      {"equipment", LoadEquipmentDataComplete},
      {"medicine_item", LoadMedicineItemComplete},
      {"equip_star", LoadEquip_starComplete},
      {"expend_box_grid", LoadPackageBoxUnlockComplete},
  });
}

bool ItemData::DataLoaded() {
  PATCHABLE();
  return itemLoaded && equipmentLoaded && medicineLoaded && equipStar && packageBoxUnlockLoaded;
}

void ItemData::LoaditemDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Mark(itemLoaded).Each("items/item", AddItemData);
}

void ItemData::LoadEquipmentDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Mark(equipmentLoaded).Empty(mEquipDic).Each("equipments/equipment", AddEquipData);
}

void ItemData::LoadMedicineItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Mark(medicineLoaded)
      .Reload(mMedicineDic, "medicine_items/medicine_item", &MedicineItem::type, &MedicineItem::itemId,
              Repeated::Logged("medicine_item.xml Repeat ID:"));
}

void ItemData::LoadEquip_starComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Mark(equipStar).Reload(mEquipStarDic, "equip_stars/equip_star", &EquipStarDataItem::ID);
}

void ItemData::LoadPackageBoxUnlockComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  file.Mark(packageBoxUnlockLoaded)
      .Reload(mPackageBoxUnlockDataDic, "Object/Property", &PackageBoxUnlockData::ID,
              Repeated::Logged("expend_box_grid.xml Repeat ID:"));
  if (file) packageUnlockTable = ParsePackageBoxUnlock2LuaTable();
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
  sLimitMaxLevel->Add(row->ID, node.GetUShortValue("LimitMaxLevel"));
  sEffectID->Add(row->ID, node.GetStringValue("EffectID"));
  sEffectValue1->Add(row->ID, node.GetStringValue("EffectValue1"));
  sEffectValue2->Add(row->ID, node.GetStringValue("EffectValue2"));
  AddRareColumns(node, row->ID);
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
  sRandom->Add(row->ID, node.GetByteValue("Random"));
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

ItemDataItem* ItemData::GetItem(int64_t itemId) {
  PATCHABLE(itemId);
  return mItemDic.Find(itemId);
}

EquipDataItem* ItemData::GetEquip(int64_t equipId) {
  PATCHABLE(equipId);
  return mEquipDic.Find(equipId);
}

Value ItemData::ParsePackageBoxUnlock2LuaTable() {
  PATCHABLE();
  if (!LuaManager::Instance || !LuaManager::Instance->Lua()) return {};
  Own<script::Table> table = NewScriptTable();
  for (const auto& [id, row] : mPackageBoxUnlockDataDic) table->Set(id, ScriptTableOf(*row));
  return ToValue(table);
}

Value ItemData::GetPackageBoxUnlockTable() {
  PATCHABLE();
  return packageUnlockTable;
}

std::string ItemData::GetEquipStarEffect(int64_t equipId, int equipStar) {
  PATCHABLE(equipId, equipStar);
  EquipDataItem* equipment = mEquipDic.Find(equipId);
  const std::string* effect = equipment ? Lookup(equipment->StarEffect, equipStar) : nullptr;
  return effect ? *effect : "";
}

}  // namespace game
