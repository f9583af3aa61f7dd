#pragma once

#include "config/IConfigData.h"
#include "config/loading/OnDemand.h"
#include "script/Table.h"

namespace game {

// The order in which the screens show the parts of equipment.
class EquipmentSortData : public IConfigData {
 public:
  ON_DEMAND(EquipmentSortData);

  static inline tsl::ordered_map<int, Own<script::Table>> mSortData;  // by type: the positions by part

  void Init() override;
  void Clear() override;
  void LoadEquipmentSortComplete(const Own<Object>& o, const Value& obj);

  // `key` is the type, `type` the part. Leaves `index` alone when the table lacks them.
  static void GetEquipGrowSort(int key, int type, int& index);
};

}  // namespace game
