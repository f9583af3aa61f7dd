/*
 * Loads the seven-day login rewards and three kinds of fund rows into static maps, and answers
 * lookups from them. Each loader fills its map from one config file; the Qonda and week fund
 * loaders then build a script table from their rows, which the table getters hand out as it is.
 * Sporvek rows are also grouped by tag and sub-tag for the group getters. The seven-day getters
 * load on demand through CheckIninted, while the fund getters read only what is already there.
 */
#include "features/events/rewards/ActivityData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/ScriptRows.h"
#include "script/Table.h"

namespace game {

namespace {

// Null for a tag outside 1 to 3, so callers test the result before they use it.
RowGroups<int, SporvekLiCai>* FundGroupsOf(int tag) {
  return tag == 1   ? &ActivityData::mSporvekDataDicOne
         : tag == 2 ? &ActivityData::mSporvekDataDicTwo
         : tag == 3 ? &ActivityData::mSporvekDataDicThree
                    : nullptr;
}

template <class Key>
Own<script::Table> InnerTable(const script::Table& outer, const Key& key) {
  auto inner = outer.Get<Own<script::Table>>(key);
  // A new table is stored in the outer one at once, so a second call with the same key gets the
  // same table and adds to it.
  if (!inner) outer.Set(key, inner = NewScriptTable());
  return inner;
}

// Shared by Init and CheckIninted, so that the seven days can also be loaded without the funds.
ConfigSource SevenDays() {
  return {"sevenday_login_award", ActivityData::LoadSevendayComplete, Versions::Channel};
}

}  // namespace

void ActivityData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      SevenDays(),
      {"sporvek_fund", LoadSporvekFundComplete, Versions::Channel},
      {"qonda_fund", LoadQondaFundComplete, Versions::Channel},
      {"week_fund", {this, &ActivityData::LoadWeekFundComplete}, Versions::Channel},
  });
}

void ActivityData::Clear() {
  PATCHABLE(this);
  // Empties the row maps only; the two script tables built from them stay as they are until a
  // loader replaces them.
  ClearWith(mSevendayLoginDic, mSporvekDataDic, mQondaBattleOrderDataDdic, mWeekFundDataDdic,
            mSporvekDataDicOne, mSporvekDataDicTwo, mSporvekDataDicThree);
}

void ActivityData::LoadSevendayComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Merge(mSevendayLoginDic, "sevenday_login_awards/sevenday_login_award", &SevendayAwardData::id)
      .Mark(mInited);
}

void ActivityData::LoadSporvekFundComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<SporvekLiCai>("sporvek_funds/sporvek_fund", [](const Own<SporvekLiCai>& row) {
    // The ID must be unique. A row whose tag is not 1, 2 or 3 is kept here but joins no group.
    mSporvekDataDic.Store(row->ID, row, Repeated::kFails);
    if (auto* groups = FundGroupsOf(row->TagType)) (*groups)[row->SubTagType].push_back(row);
  });
}

void ActivityData::LoadQondaFundComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The script table is rebuilt only when the reload reports success; otherwise scripts go on with
  // the earlier table.
  if (ConfigFile(o).Reload(mQondaBattleOrderDataDdic, "qonda_funds/qonda_fund", &QondaBattleOrder::ID,
                           Repeated::kFails))
    QondaBattleOrderTable = ParseQDBattleOrderToLua();
}

void ActivityData::LoadWeekFundComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile file(o);
  if (file.Reload(mWeekFundDataDdic, "week_funds/week_fund", &WeekFund::ID, Repeated::kFails))
    WeekFundTable = ParseWeekFundDataToLua();
  // Marked last, when both the rows and the script table are in place.
  file.Mark(mLoaded);
}

Own<script::Table> ActivityData::ParseQDBattleOrderToLua() {
  PATCHABLE();
  constexpr int kTags = 5;
  Own<script::Table> tags = NewScriptTable();
  // Every tag gets its table up front, so scripts find one even for a tag without rows.
  for (int tag = 1; tag <= kTags; ++tag) InnerTable(*tags, tag);
  for (const auto& [id, step] : mQondaBattleOrderDataDdic) {
    // Rows with the same tag and index share a slot. A row with TagType 2, Index 3 and CheckBuy
    // "0" ends up at [2][3].Low.Data, and [2][3].High exists without Data until a row with "1"
    // comes.
    Own<script::Table> slot = InnerTable(*InnerTable(*tags, step->TagType), step->Index);
    Own<script::Table> free = InnerTable(*slot, "Low"), bought = InnerTable(*slot, "High"),
                       data = ScriptTableOf(*step);
    data->Set("State", 0);
    if (step->CheckBuy == "0") free->Set("Data", data);
    if (step->CheckBuy == "1") bought->Set("Data", data);
  }
  return tags;
}

Own<script::Table> ActivityData::ParseWeekFundDataToLua() {
  PATCHABLE();
  Own<script::Table> steps = NewScriptTable();
  for (const auto& [id, step] : mWeekFundDataDdic) {
    Own<script::Table> data = ScriptTableOf(*step);
    // Starting values that no column supplies. The key "state" is in lower case here, but "State"
    // in the Qonda table.
    data->Set("func_open", true);
    data->Set("CurValue", 0);
    data->Set("state", 0);
    steps->Set(id, data);
  }
  return steps;
}

void ActivityData::CheckIninted() {
  PATCHABLE();
  if (mInited) return;
  // No Sporvek rows means that the funds still have to be loaded too, so the full Init runs. It
  // needs an object, but the maps it fills are static and serve the static getters.
  if (mSporvekDataDic.empty()) return Make<ActivityData>()->Init();
  LoadConfigs({SevenDays()});  // a fund's rows may come only once
}

std::vector<Own<SporvekLiCai>>& ActivityData::GetGroupData(int Type1, int Type2) {
  PATCHABLE(Type1, Type2);
  static std::vector<Own<SporvekLiCai>> none;
  RowGroups<int, SporvekLiCai>* groups = FundGroupsOf(Type1);
  // The test with contains keeps a mere question from adding an empty group. The fallback vector
  // is shared by all such calls and emptied each time, so nothing a caller put into it reaches the
  // next one.
  return groups && groups->contains(Type2) ? (*groups)[Type2] : none = {};
}

Own<script::Table> ActivityData::GetAllSuitByLuaTable(int Type1, int Type2) {
  PATCHABLE(Type1, Type2);
  const auto& group = GetGroupData(Type1, Type2);
  // Numbers the rows from 1 in load order, before the conversion, so that the script tables can
  // carry the place.
  for (size_t i = 0; i < group.size(); ++i) group[i]->index = int(i) + 1;
  return ScriptTablesOf(group);
}

QondaBattleOrder* ActivityData::GetQondaBattleOrderByID(int id) {
  PATCHABLE(id);
  return mQondaBattleOrderDataDdic.Find(id);
}

Own<script::Table> ActivityData::GetQondaBattleOrderTable() {
  PATCHABLE();
  return QondaBattleOrderTable;
}

Own<script::Table> ActivityData::GetWeekFundTable() {
  PATCHABLE();
  return WeekFundTable;
}

SevendayAwardData* ActivityData::GetSevendayItemById(int id) {
  PATCHABLE(id);
  CheckIninted();
  return mSevendayLoginDic.Find(id);
}

int ActivityData::GetSevendayLoginDataCount() {
  PATCHABLE();
  CheckIninted();
  return int(mSevendayLoginDic.size());
}

int ActivityData::MaxCount() {
  PATCHABLE();
  // Counts the Sporvek rows alone, and does not trigger a load as the seven-day count does.
  return int(mSporvekDataDic.size());
}

}  // namespace game
