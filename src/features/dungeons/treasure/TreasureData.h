/*
 * Declares three static tables for the treasure hunt, with a load handler and a lookup for each.
 * The handlers are static as well, since they touch only the shared maps.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/dungeons/treasure/TreasureRows.h"

namespace game {

// The tables of the treasure hunt.
class TreasureData : public IConfigData {
 public:
  IN_TIER(TreasureData, Extend, 23);

  static inline RowMap<int, TreasureUseConditionData> mTreasureUseConditionDataList;  // by item
  // Keyed by row ID, though the lookup goes by distance and has to test the rows in turn.
  static inline RowMap<int64_t, TreasureDogActionData> mTreasureDogActionDataList;
  static inline RowMap<int64_t, TreasureDogStateData> mTreasureDogStateDataList;

  void Init() override;
  void Clear() override;
  static void LoadTreasureUseConditionDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadTreasureDogActionDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadTreasureDogStateDataComplete(const Own<Object>& o, const Value& obj);

  // Takes the id of the item, not of the condition row.
  static TreasureUseConditionData* GetTreasureUseConditionData(int itemid);
  static TreasureDogActionData* GetDogActionDataByDistance(float distance);
  static TreasureDogStateData* GetDogStateData(int id);
};

}  // namespace game
