/*
 * Loads the tables behind the catalogue and offers basic lookups by id. Init gives LoadConfigs a
 * callback for each table; the callback marks the table's flag and fills its map, for items and
 * equipment row by row through AddItemData and AddEquipData. DataLoaded is true once all the flags
 * are set, in whatever order the tables arrive.
 */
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
  // Doesn't empty mItemDic first, as the equipment's callback does with its map, because a
  // channel's items are laid over those already there.
  ConfigFile(o).Mark(itemLoaded).Each("items/item", AddItemData);
}

void ItemData::LoadEquipmentDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Mark(equipmentLoaded).Empty(mEquipDic).Each("equipments/equipment", AddEquipData);
}

void ItemData::LoadMedicineItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Rows are grouped by type and within it by itemId, so one item may stand under several types.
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
  // Comes after Reload, as the script table is built from the rows now in the map.
  if (file) packageUnlockTable = ParsePackageBoxUnlock2LuaTable();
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
  // Without a Lua state there is nothing to make a table in, so the result is an empty Value.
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
  // The star has to match exactly: with effects for 5 and 10, star 7 gives an empty text.
  const std::string* effect = equipment ? Lookup(equipment->StarEffect, equipStar) : nullptr;
  return effect ? *effect : "";
}

}  // namespace game
