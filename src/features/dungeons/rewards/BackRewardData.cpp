/*
 * Turns the rows of a config file into costs and rewards by activity and level band. Simple
 * columns fill themselves when a BackInfo is made; AddBackInfo then splits the packed texts, adds
 * the bands and stores the row under its actId. Lookups go through Loaded and return null where
 * nothing fits.
 */
#include "features/dungeons/rewards/BackRewardData.h"

#include "config/Column.h"
#include "config/ConfigFile.h"
#include "features/items/CostText.h"

namespace game {

namespace {

// Only of a text with exactly two parts.
template <class First, class Second>
bool ReadTwo(std::string_view text, std::string_view separator, First& first, Second& second) {
  auto numbers = TwoNumbers<First, Second>(text, separator);
  // Without two numbers both targets keep what they had, which is 0 for the fields filled here.
  if (numbers) std::tie(first, second) = *numbers;
  return numbers.has_value();
}

// No row is passed to Column::Named, so this relies on the row that Each is visiting.
Own<BackLevelInfo> ReadLevelBand(const std::string& number) {
  auto band = Make<BackLevelInfo>();
  // A Level1 of "10-19" gives 10 and 19.
  ReadTwo(Column::Named("Level" + number).As<std::string>(), "-", band->minLevel, band->maxLevel);
  band->commonReward = Column::Named("CommonReward" + number);
  band->perfectReward = Column::Named("PerfectReward" + number);
  band->time = Column::Named("Time" + number);
  ReadTwo(Column::Named("CommonConsume" + number).As<std::string>(), ",", band->commonCostType,
          band->commonCostCount);
  ReadTwo(Column::Named("PerfectConsume" + number).As<std::string>(), ",", band->perfectCostId,
          band->perfectCostCount);
  return band;
}

void AddBackInfo(const Own<BackInfo>& row) {
  constexpr int kBands = 10;
  // A Spend of "5,100;6,20" gives two entries. A part that is not a pair is dropped and the others
  // stay.
  if (row->exp > 0) {
    for (const std::string& cost : Column("Spend").Split(";").As<std::vector<std::string>>())
      if (auto spend = Make<UnderSpend>(); ReadTwo(cost, ",", spend->type, spend->count))
        row->spend.push_back(spend);
  }
  ReadTwo(Column("ItemPrice").As<std::string>(), ",", row->itemPriceType, row->itemPriceCount);
  // Columns are numbered from 1, so the band at index 0 comes from Level1. A band without a
  // readable range is still added, with 0 for both ends.
  for (int number = 1; number <= kBands; ++number)
    row->levelInfo.push_back(ReadLevelBand(std::to_string(number)));
  BackRewardData::mBackRewardData.Store(row->actId, row);
}

}  // namespace

void BackRewardData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"ninja_retrieve", {this, &BackRewardData::LoadBackRewardComplete}, Versions::Channel}});
}

void BackRewardData::Clear() {
  PATCHABLE(this);
  ClearWith(mBackRewardData);
}

void BackRewardData::LoadBackRewardComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Each<BackInfo>("ninja_retrieves/ninja_retrieve", AddBackInfo).Mark(mLoaded);
}

BackInfo* BackRewardData::GetBackInfo(int actId) {
  PATCHABLE(actId);
  return Loaded(mBackRewardData).Find(actId);
}

BackInfo* BackRewardData::GetBackBaseAreaInfo() {
  PATCHABLE();
  return FirstWhere(
      Loaded(mBackRewardData), [](const BackInfo& row) { return row.exp >= 1; }, true);
}

BackLevelInfo* BackRewardData::GetBackLevelInfo(int actId, int level) {
  PATCHABLE(actId, level);
  const BackInfo* row = Loaded(mBackRewardData).Find(actId);
  // Both ends count: with bands 10-19 and 20-29, level 20 falls in the second. Should bands
  // overlap, the first in column order wins.
  auto holdsLevel = [&](const BackLevelInfo& band) {
    return band.minLevel <= level && level <= band.maxLevel;
  };
  return row ? FirstWhere(row->levelInfo, holdsLevel, true) : nullptr;
}

}  // namespace game
