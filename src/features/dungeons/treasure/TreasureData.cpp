#include "features/dungeons/treasure/TreasureData.h"

#include "config/Column.h"
#include "config/ConfigFile.h"
#include "engine/core/text/DelimitedText.h"
#include "net/values/ObjID.h"

namespace game {

namespace {

// Empty parts are left out; any other must be a number.
std::vector<int> ReadChoices(const std::string& text) {
  std::vector<int> numbers;
  for (const DelimitedText& part : DelimitedText{text, ",", true}.Parts())
    if (!part.text.empty()) numbers.push_back(DelimitedForm<int>::Read(part));
  return numbers;
}

}  // namespace

void TreasureData::Init() {
  PATCHABLE(this);
  LoadConfigs({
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
  ConfigFile(o).Reload(mTreasureUseConditionDataList, "treasure_use_conditions/treasure_use_condition",
                       &TreasureUseConditionData::ItemId);
}

void TreasureData::LoadTreasureDogActionDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mTreasureDogActionDataList)
      .Each<TreasureDogActionData>("treasure_dog_actions/treasure_dog_action", [](const auto& band) {
        band->Action = ReadChoices(Column("Action"));
        band->Text = ReadChoices(Column("Text"));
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
  return FirstWhere(
      mTreasureDogActionDataList, [&](const auto& band) { return band.CheckIsInDistance(distance); }, true);
}

TreasureDogStateData* TreasureData::GetDogStateData(int id) {
  PATCHABLE(id);
  return mTreasureDogStateDataList.Find(id);
}

}  // namespace game
