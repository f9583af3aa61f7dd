#include "features/items/equipment/EquipmentSortData.h"

#include "config/ConfigFile.h"
#include "engine/core/Lookup.h"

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
  ConfigFile(o).Reload(mSortData, "equip_sort/equip_sort", "EquipType", "EquipPart", "Sort").Mark(mLoaded);
}

void EquipmentSortData::GetEquipGrowSort(int key, int type, int& index) {
  PATCHABLE(key, type, index);
  if (const int* position = Lookup(Loaded(mSortData), key, type)) index = *position;
}

}  // namespace game
