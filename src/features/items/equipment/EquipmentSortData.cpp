/*
 * Loads the sort table into a map of script tables, first by type and then by part, and answers
 * lookups from it. Clear empties the same shared map.
 */
#include "features/items/equipment/EquipmentSortData.h"

#include "config/ConfigFile.h"
#include "config/ScriptRows.h"

namespace game {

void EquipmentSortData::Init() {
  PATCHABLE(this);
  LoadConfig("equip_sort", {this, &EquipmentSortData::LoadEquipmentSortComplete});
}

void EquipmentSortData::Clear() {
  PATCHABLE(this);
  ClearWith(mSortData);
}

void EquipmentSortData::LoadEquipmentSortComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Empty(mSortData)
      .Each("equip_sort/equip_sort",
            [](const TbXmlNode&) {
              const int type = Column("EquipType"), part = Column("EquipPart"), position = Column("Sort");
              // A row with type 1, part 3 and sort 2 makes mSortData[1] map 3 to 2. The type's
              // table is created by its first row.
              Own<script::Table>& ofType = mSortData[type];
              if (!ofType) ofType = NewScriptTable();
              ofType->Set(part, position);
            })
      .Mark(mLoaded);
}

void EquipmentSortData::GetEquipGrowSort(int key, int type, int& index) {
  PATCHABLE(key, type, index);
  auto ofType = Loaded(mSortData).find(key);
  if (ofType == mSortData.end() || !ofType->second) return;
  // Writes only when a position was found, so the caller's own default survives.
  if (Value position = ofType->second->Get(type)) index = position.As<int>();
}

}  // namespace game
