/*
 * Keeps the tables of the daily activities in static containers and answers lookups over them.
 * Init ties five config files to their loaders, and the getters read what those have filled. One
 * row of ninja_delega can sit in several containers at once, shared through Own; the containers
 * differ in which rows they take and in whether an earlier or a later row with the same ID wins.
 * Several getters hand out pointers or references into these containers, so such a result
 * shouldn't be kept across a reload.
 */
#include "features/dungeons/daily/NinjaDelegaData.h"

#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/game/UnLockData.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

namespace {

constexpr int kFirstSharedRank = 10;  // from here on, a row of rewards serves several ranks

// Goes through the types in the map's order, so an ID listed under two types yields the row of the
// first one, where mAttrDic has the row loaded last.
NinjaDelegaItem* FirstOfDailyList(int id) {
  for (const auto& [type, rows] : NinjaDelegaData::mDailyDic)
    if (NinjaDelegaItem* row = FirstWhere(rows, &NinjaDelegaItem::ID, id)) return row;
  return nullptr;
}

}  // namespace

void NinjaDelegaData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"time_table_base", LoadTimeTableDataComplete},
      {"ninja_delega_award", LoadAwardDataComplete},
      {"ninja_delega", LoadNinjaDelegaDataComplete, Versions::Channel},
      {"ninja_arena_rank_list_reward", LoadNinjaDelegaRewardDataComplete},
      {"activity_remind", LoadActivityRemindDataComplete},
  });
}

void NinjaDelegaData::Clear() {
  PATCHABLE(this);
  ClearWith(mDailyDic, mDailyTaskList, mTimeTableList, mAwardItemDic, mTimeTableItmeList, mAttrDic,
            mTempTimeTableItemDic, mNinjaSportsRewardDic, mActivityRemindDic);
}

void NinjaDelegaData::LoadTimeTableDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mTimeTableList, "time_table_bases/time_table_base");
}

void NinjaDelegaData::LoadAwardDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mAwardItemDic, "ninja_delega_awards/ninja_delega_award",
                       &NinjaDelegaAwardItem::ActivityValue, Repeated::kIgnored);
}

// Nothing is emptied here, so rows add to what the containers already hold. When an ID comes
// again, mAttrDic keeps the later row, while mDailyTaskList keeps both and a search in it finds
// the earlier.
void NinjaDelegaData::LoadNinjaDelegaDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<NinjaDelegaItem>("ninja_delegas/ninja_delega", [](const Own<NinjaDelegaItem>& row) {
    if (row->IsNotShowDaily == 0) mDailyDic[row->ActivityType][row->ID] = row;
    // This search has to come before the row is stored in mTempTimeTableItemDic below, or every
    // row would find itself. A later row takes over the place of an earlier one even if its own
    // schedule is empty. If the earlier one had no schedule, ReplaceData returns false and the row
    // is appended like a new one, provided it has a schedule.
    bool replaced = mTempTimeTableItemDic.Find(row->ID) && ReplaceData(row);
    if (!replaced && !row->mSchedule.empty()) mTimeTableItmeList.push_back(row);
    if (row->IsNotShowDaily == 0) mAttrDic[row->ID] = row;
    mTempTimeTableItemDic[row->ID] = row;
    // IsNotShowDaily isn't asked for here, so a task can be in this list and yet be missing from
    // mDailyDic and mAttrDic.
    if (row->ActivityType == NinjaDelegaItem::kDailyTask) mDailyTaskList.push_back(row);
  });
}

void NinjaDelegaData::LoadNinjaDelegaRewardDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mNinjaSportsRewardDic, "ninja_arena_rank_list_reward/ninja_arena_rank_list_reward",
                      "ID");
}

void NinjaDelegaData::LoadActivityRemindDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mActivityRemindDic, "activity_reminds/activity_remind", &ActivityRemind::ID);
}

bool NinjaDelegaData::ReplaceData(const Own<NinjaDelegaItem>& newItem) {
  PATCHABLE(newItem);
  for (Own<NinjaDelegaItem>& row : mTimeTableItmeList) {
    if (row->ID != newItem->ID) continue;
    // The new row takes the old one's position, which keeps the order in which
    // GetDailyItemByWeekAndTime searches.
    row = newItem;
    return true;
  }
  return false;
}

const RowMap<int, NinjaDelegaItem>* NinjaDelegaData::GetOneTypeDailyItem(int type) {
  PATCHABLE(type);
  return Lookup(mDailyDic, type);
}

NinjaDelegaItem* NinjaDelegaData::GetDailyItem(int type, int id) {
  PATCHABLE(type, id);
  return LookupRow(mDailyDic, type, id);
}

// A row whose IsNotShowDaily isn't 0 doesn't get into mAttrDic, so this can return null for an
// activity that the config does have.
NinjaDelegaItem* NinjaDelegaData::GetDailyItem(int id) {
  PATCHABLE(id);
  return mAttrDic.Find(id);
}

NinjaDelegaItem* NinjaDelegaData::GetDailyItemByID(int id) {
  PATCHABLE(id);
  return FirstOfDailyList(id);
}

int NinjaDelegaData::GetClientLimitLevel(int actId) {
  PATCHABLE(actId);
  return mAttrDic.Get(actId, &NinjaDelegaItem::LimitLevel);
}

Nullable<std::string> NinjaDelegaData::GetActivityIconNameById(int id) {
  PATCHABLE(id);
  return FieldOr(FirstOfDailyList(id), &NinjaDelegaItem::ActivityIcon, "");
}

// Hands out the list itself, so a caller whose loop may cause a change to it has to copy it first,
// as GetDailyTaskState does.
const std::vector<Own<NinjaDelegaItem>>& NinjaDelegaData::GetDailyTaskList() {
  PATCHABLE();
  return mDailyTaskList;
}

bool NinjaDelegaData::IsDailyActiveById(int id) {
  PATCHABLE(id);
  return FirstWhere(mDailyTaskList, &NinjaDelegaItem::ID, id);
}

NinjaDelegaItem* NinjaDelegaData::GetDailyActiveById(int id) {
  PATCHABLE(id);
  return FirstWhere(mDailyTaskList, &NinjaDelegaItem::ID, id);
}

std::vector<Own<NinjaDelegaItem>> NinjaDelegaData::GetNinJaNpcs() {
  PATCHABLE();
  std::vector<Own<NinjaDelegaItem>> found;
  for (const auto& [type, rows] : mDailyDic)
    for (const auto& [id, row] : rows)
      if (row->NpcId > 0) found.push_back(row);
  return found;
}

// With the role at level 30 and rows of kinds 3 and 4 limited to 25 and 40, level becomes 25 and
// the result is true. Without a row of kind 3 or above, level comes back as 9999.
bool NinjaDelegaData::NinJaFuBenLockState(int& level) {
  PATCHABLE(level);
  constexpr int kNoLevel = 9999, kFirstKindOfCopies = 3;
  const int own = RolePropQueryMgr::Level();
  level = kNoLevel;
  // A script in the parser's place may change the table.
  for (const auto& [id, row] : RowMap<int, NinjaDelegaItem>(mAttrDic))
    if (row->MainTypeNumber() >= kFirstKindOfCopies) level = std::min(level, row->LimitLevel);
  return own >= level;
}

NinjaDelegaItem* NinjaDelegaData::GetTimeTableItemByID(int id) {
  PATCHABLE(id);
  return FirstWhere(mTimeTableItmeList, &NinjaDelegaItem::ID, id);
}

// The first row in list order wins. A schedule of "1,3|2;5|1,2" matches week 3 with slot 2, but
// not week 3 with slot 1. The result owns its row, because the copied list that is searched ends
// with the call.
Own<NinjaDelegaItem> NinjaDelegaData::GetDailyItemByWeekAndTime(int week, int timeType) {
  PATCHABLE(week, timeType);
  // A script in the switch's place may change the list.
  for (const Own<NinjaDelegaItem>& row : std::vector(mTimeTableItmeList)) {
    if (!UnLockData::GetFuncSwitchByID(row->FunctionSwitch)) continue;
    const auto* slots = Lookup(row->TimeType, week);
    if (slots && Contains(*slots, timeType)) return row;
  }
  return nullptr;
}

int NinjaDelegaData::GetTimeTypeCount() {
  PATCHABLE();
  return int(mTimeTableList.size());
}

Nullable<std::string> NinjaDelegaData::GetTimeStrByType(int type) {
  PATCHABLE(type);
  return FieldOr(FirstWhere(mTimeTableList, &TimeTableItem::Type, type), &TimeTableItem::TimeStr, "");
}

const RowMap<int, ActivityRemind>& NinjaDelegaData::GetActivityRemindData() {
  PATCHABLE();
  return mActivityRemindDic;
}

// The value has to be the exact key: with rows for 40 and 60, asking for 45 finds neither.
NinjaDelegaAwardItem* NinjaDelegaData::GetAwardItemByValue(int value) {
  PATCHABLE(value);
  return mAwardItemDic.Find(value);
}

Nullable<std::string> NinjaDelegaData::GetSpecialItem(int value) {
  PATCHABLE(value);
  return FieldOr(mAwardItemDic.Find(value), &NinjaDelegaAwardItem::SpecialRewardItem, "");
}

Nullable<std::string> NinjaDelegaData::GetNewYearItem(int value) {
  PATCHABLE(value);
  return FieldOr(mAwardItemDic.Find(value), &NinjaDelegaAwardItem::NewYearRewardItem, "");
}

// Below rank 10 the rank itself is the row's id. From there on, a row's rank is the last one it
// serves, so the first row that reaches the wanted rank is taken, which needs ranks that rise with
// the ids. With row 11 at rank 20 and row 12 at rank 50, rank 21 earns the reward of row 12.
void NinjaDelegaData::GetRankReward(int rank, int64_t& reward) {
  PATCHABLE(rank, reward);
  if (rank < kFirstSharedRank) {
    // Passing the current reward as the fallback leaves it unchanged when there is no such row.
    reward = mNinjaSportsRewardDic.Get(rank, &NinjaRankReward::reward, reward);
    return;
  }
  for (int id = 1; id <= int(mNinjaSportsRewardDic.size()); ++id) {
    const NinjaRankReward* row = mNinjaSportsRewardDic.Find(id);
    if (!row || row->rank < rank) continue;
    reward = row->reward;
    return;
  }
}

// Here reward receives the kind of money and num its amount, unlike in GetRankReward, which gives
// the row's reward field. A missing index throws before any output is written.
void NinjaDelegaData::GetRankRewardRef(int index, int64_t& reward, int& num, int& rank, int& nextRank) {
  PATCHABLE(index, reward, num, rank, nextRank);
  const NinjaRankReward* row = mNinjaSportsRewardDic.Find(index);
  if (!row) throw Error("ninja_arena_rank_list_reward has no row {}", index);
  reward = row->capitaltype;
  num = row->count;
  rank = row->rank;
  // The last row gives 0 and a row for a single rank gives -1. Otherwise it is the rank of the
  // following row: 50 for a row at rank 20 that is followed by one at rank 50.
  if (index >= int(mNinjaSportsRewardDic.size())) {
    nextRank = 0;
  } else {
    nextRank = rank < kFirstSharedRank ? -1 : mNinjaSportsRewardDic.Get(index + 1, &NinjaRankReward::rank, 0);
  }
}

// If row 6 is the first whose capitaltype is -1, the count is 5, and later rows aren't looked at
// even if they have money.
int NinjaDelegaData::GetRankRewardCount() {
  PATCHABLE();
  for (int id = 1; id <= int(mNinjaSportsRewardDic.size()); ++id)
    if (mNinjaSportsRewardDic.Get(id, &NinjaRankReward::capitaltype, 0) == -1) return id - 1;
  return int(mNinjaSportsRewardDic.size());
}

}  // namespace game
