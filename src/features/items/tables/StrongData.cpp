/*
 * Loads four config tables that grade power and answers lookups on them. The power table nests
 * bands of power under bands of levels: a lookup finds the text key of the level's band, copies
 * the power bands under it and tests the power against each. Strategies nest by type, then
 * subtype, with a list of rows at the bottom. Loaders and getters share the static tables, so the
 * loaders have to run first.
 */
#include "features/items/tables/StrongData.h"

#include "app/tools/GameTools.h"
#include "config/Column.h"
#include "config/ConfigFile.h"

namespace game {

// "low,high", both included.
static bool IsInBand(const std::string& band, int64_t value) {
  // A text that doesn't split into exactly two parts holds no value. "10,20" takes in 10, 15 and
  // 20, but not 21.
  auto ends = ReadDelimited<std::vector<std::string>>(band, ",");
  return ends.size() == 2 && GameTools::IntParse(ends[0]) <= value && value <= GameTools::IntParse(ends[1]);
}

// Copies, as a script that stands in for IntParse may change the table.
static RowMap<std::string, StrongEvaluationChildItem> PowerBands(int level) {
  // An empty key means that no level band holds the level, and the caller then gets an empty
  // table.
  std::string key = StrongData::GetStrongEvaluationItemDicKey(level);
  if (key.empty()) return {};
  return StrongData::mStrongEvaluationItemDic.Get(key, &StrongEvaluationItem::mStrongEvaluationChildItemDic);
}

void StrongData::Init() {
  // Methods on an instance pass this first and then their parameters in order; the static ones
  // pass the parameters alone.
  PATCHABLE(this);
  LoadConfigs({
      {"strong_power_level", Loadstrong_power_levelComplete},
      {"strong_power_str", Loadstrong_power_strComplete},
      {"strong_type", Loadstrong_typeComplete},
      {"strong_strategy", LoadStrong_strategyComplete},
  });
}

void StrongData::Clear() {
  PATCHABLE(this);
  ClearWith(mStrongEvaluationItemDic, mStrongPowerStrDic, mStrongTypeItemDic, mStrongStrategyItemDic);
}

// Here and below, a group's own columns are those of its first row. No place in the tables is held while
// columns are read, as a script that stands in for a read may change them.
void StrongData::Loadstrong_power_levelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Runs once for each row. Two rows with the level band "1,10" end up in one group: the first
  // creates it, and both add a power band to it.
  auto add = [](const TbXmlNode&) {
    const std::string levels = Column("LevelInterval");
    if (!mStrongEvaluationItemDic.contains(levels)) {
      const Own<StrongEvaluationItem> group = Make<StrongEvaluationItem>();
      group->LevelInterval = levels;
      // Has to come before the at() below, which needs the key to be present.
      mStrongEvaluationItemDic.Store(levels, group);
    }
    const Own<StrongEvaluationChildItem> band = Make<StrongEvaluationChildItem>();
    mStrongEvaluationItemDic.at(levels)->mStrongEvaluationChildItemDic.Store(band->PowerInterval, band);
  };
  ConfigFile(o).Empty(mStrongEvaluationItemDic).Each("strong_power_levels/strong_power_level", add);
}

void StrongData::Loadstrong_power_strComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Keyed by ID, while the getters look rows up with a level, so a row's ID has to equal the level
  // it describes.
  ConfigFile(o).Reload(mStrongPowerStrDic, "strong_power_strs/strong_power_str", &StrongPowerStr::ID);
}

void StrongData::Loadstrong_typeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mStrongTypeItemDic, "strong_types/strong_type", &StrongTypeItem::Type);
}

void StrongData::LoadStrong_strategyComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Each row passes through three layers: the type group, the subtype group inside it, and the
  // strategy itself. Two rows with type 1 and subtype 2 make one group of each kind and a list of
  // two strategies.
  auto add = [](const TbXmlNode&) {
    const int type = Column("Type");
    if (!mStrongStrategyItemDic.contains(type)) {
      const Own<StrongStrategyItem> group = Make<StrongStrategyItem>();
      group->Type = type;
      mStrongStrategyItemDic.Store(type, group);
    }
    const int subType = Column("SubType");
    if (!mStrongStrategyItemDic.at(type)->mStrongStrategySubItemDic.contains(subType)) {
      const Own<StrongStrategySubItem> group = Make<StrongStrategySubItem>();
      group->SubType = subType;
      mStrongStrategyItemDic.at(type)->mStrongStrategySubItemDic.Store(subType, group);
    }
    const Own<StrategyItem> strategy = Make<StrategyItem>();
    mStrongStrategyItemDic.at(type)->mStrongStrategySubItemDic.at(subType)->mStrategyItemList.push_back(
        strategy);
  };
  ConfigFile(o).Empty(mStrongStrategyItemDic).Each("strong_strategys/strong_strategy", add);
}

Own<StrongEvaluationChildItem> StrongData::GetEvaluationLevel(int level, int64_t power) {
  PATCHABLE(level, power);
  auto bands = PowerBands(level);
  // Bands are tried in stored order, so the first match wins if two overlap. With "0,99" and
  // "100,199", a power of 150 gives the second band, and 500 matches neither and falls back to the
  // last.
  for (const auto& [interval, band] : bands)
    if (IsInBand(band->PowerInterval, power)) return band;
  return bands.empty() ? nullptr : bands.back().second;
}

StrongEvaluationChildItem* StrongData::GetStrongPowerByID(int level, int id) {
  PATCHABLE(level, id);
  // The id is a place in the band list and not a column: id 1 reads entry 0. Widening to 64 bits
  // before the subtraction keeps the smallest int from overflowing.
  return EntryAt(PowerBands(level).List(), int64_t(id) - 1).value_or(nullptr);
}

Nullable<std::string> StrongData::GetStrongPowerDec(int level) {
  PATCHABLE(level);
  return mStrongPowerStrDic.Get(level, &StrongPowerStr::PowerStr, "");
}

int StrongData::GetStrongPowerID(int level) {
  PATCHABLE(level);
  // A hit gives back the level passed in, as ID is also the key of the table.
  return mStrongPowerStrDic.Get(level, &StrongPowerStr::ID);
}

StrongTypeItem* StrongData::GetStrongTypeItem(int type) {
  PATCHABLE(type);
  return mStrongTypeItemDic.Find(type);
}

StrongStrategySubItem* StrongData::GetStrongStrategySubItem(int type, int subType) {
  PATCHABLE(type, subType);
  const StrongStrategyItem* group = mStrongStrategyItemDic.Find(type);
  return group ? group->mStrongStrategySubItemDic.Find(subType) : nullptr;
}

// Gives the band's own text, such as "1,10" for level 5, because that text is the key of the
// table. An empty string means no band matched.
std::string StrongData::GetStrongEvaluationItemDicKey(int level) {
  PATCHABLE(level);
  auto bands = mStrongEvaluationItemDic;
  for (const auto& [levels, band] : bands)
    if (IsInBand(levels, level)) return levels;
  return "";
}

}  // namespace game
