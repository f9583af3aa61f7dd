/*
 * Loads the three treasure tables and answers lookups in them. Init requests the files together,
 * and each has its own handler that fills its own map. Use conditions are found by item and dog
 * states by id, but dog actions are searched by distance. The getters read the maps directly and
 * do not start a load.
 */
#include "features/dungeons/treasure/TreasureData.h"

#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/loading/CachedConfigs.h"
#include "features/items/CostText.h"

namespace game {

void TreasureData::Init() {
  PATCHABLE(this);
  LoadCachedConfigs({
      {"treasure_use_condition", LoadTreasureUseConditionDataComplete},
      {"treasure_dog_action", LoadTreasureDogActionDataComplete},
      {"treasure_dog_state", LoadTreasureDogStateDataComplete},
  });
}

void TreasureData::Clear() {
  PATCHABLE(this);
  ClearWith(mTreasureUseConditionDataList, mTreasureDogActionDataList, mTreasureDogStateDataList);
}

void TreasureData::LoadTreasureUseConditionDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Keyed by the item rather than the row's ID, to suit GetTreasureUseConditionData.
  ConfigFile(o).Reload(mTreasureUseConditionDataList, "treasure_use_conditions/treasure_use_condition",
                       &TreasureUseConditionData::ItemId);
}

void TreasureData::LoadTreasureDogActionDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Done row by row instead of with Reload, because Action and Text have no column of their own in
  // the row type and must be filled before the row is stored.
  ConfigFile(o)
      .Empty(mTreasureDogActionDataList)
      .Each<TreasureDogActionData>("treasure_dog_actions/treasure_dog_action", [](const auto& band) {
        band->Action = FilledNumbers<int>(Column("Action"), true);
        band->Text = FilledNumbers<int>(Column("Text"), true);
        mTreasureDogActionDataList.Store(band->ID, band);
      });
}

void TreasureData::LoadTreasureDogStateDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mTreasureDogStateDataList, "treasure_dog_states/treasure_dog_state",
                       &TreasureDogStateData::ID);
}

TreasureUseConditionData* TreasureData::GetTreasureUseConditionData(int itemid) {
  PATCHABLE(itemid);
  return mTreasureUseConditionDataList.Find(itemid);
}

TreasureDogActionData* TreasureData::GetDogActionDataByDistance(float distance) {
  PATCHABLE(distance);
  // Both ends of a band count, so neighbouring bands can share a distance. With bands 0 to 5 and 5
  // to 10, a distance of 5 fits both, and the first one found is returned.
  return FirstWhere(
      mTreasureDogActionDataList, [&](const auto& band) { return band.CheckIsInDistance(distance); }, true);
}

TreasureDogStateData* TreasureData::GetDogStateData(int id) {
  PATCHABLE(id);
  return mTreasureDogStateDataList.Find(id);
}

}  // namespace game
