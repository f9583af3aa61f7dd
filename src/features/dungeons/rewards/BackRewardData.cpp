#include "features/dungeons/rewards/BackRewardData.h"

#include "app/tools/ParseNumber.h"
#include "config/Column.h"
#include "config/ConfigFile.h"
#include "features/items/CostText.h"

namespace game {

namespace {

// Only of a text with exactly two parts.
template <class First, class Second>
bool ReadTwo(std::string_view text, std::string_view separator, First& first, Second& second) {
  auto numbers = TwoNumbers<First, Second>(text, separator);
  if (numbers) std::tie(first, second) = *numbers;
  return numbers.has_value();
}

Own<BackLevelInfo> ReadLevelBand(int number) {
  auto text = [&](const char* name) {
    return Column::Named(name + std::to_string(number)).As<std::string>();
  };
  auto band = Make<BackLevelInfo>();
  ReadTwo(text("Level"), "-", band->minLevel, band->maxLevel);
  ReadTwo(text("CommonConsume"), ",", band->commonCostType, band->commonCostCount);
  ReadTwo(text("PerfectConsume"), ",", band->perfectCostId, band->perfectCostCount);
  band->commonReward = ParseNumber<int64_t>(text("CommonReward"));
  band->perfectReward = ParseNumber<int64_t>(text("PerfectReward"));
  band->time = ParseNumber<int>(text("Time"));
  return band;
}

void AddBackInfo(const Own<BackInfo>& row) {
  constexpr int kBands = 10;
  for (const std::string& cost : Column("Spend").Split(";").As<std::vector<std::string>>())
    if (auto spend = Make<UnderSpend>(); row->exp > 0 && ReadTwo(cost, ",", spend->type, spend->count))
      row->spend.push_back(spend);
  ReadTwo(Column("ItemPrice").As<std::string>(), ",", row->itemPriceType, row->itemPriceCount);
  for (int number = 1; number <= kBands; ++number) row->levelInfo.push_back(ReadLevelBand(number));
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
  auto holdsLevel = [&](const BackLevelInfo& band) {
    return band.minLevel <= level && level <= band.maxLevel;
  };
  return row ? FirstWhere(row->levelInfo, holdsLevel, true) : nullptr;
}

}  // namespace game
