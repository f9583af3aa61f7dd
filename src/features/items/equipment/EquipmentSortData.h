#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"

namespace game {

// The order in which the screens show the parts of equipment.
class EquipmentSortData : public IConfigData {
 public:
  ON_DEMAND(EquipmentSortData);

  static inline tsl::ordered_map<int, tsl::ordered_map<int, int>> mSortData;  // by type and part

  void Init() override;
  void Clear() override;
  void LoadEquipmentSortComplete(const Own<Object>& o, const Value& obj);

  static void GetEquipGrowSort(int key, int type, int& index);
};

}  // namespace game
