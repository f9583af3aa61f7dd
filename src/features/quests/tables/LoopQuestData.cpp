/*
 * Joins the quest_group table with two records of the role: the groups it runs and the groups it
 * is offered. Each call reads the records anew and builds fresh items from their rows, so a
 * returned item is a snapshot. CanAcceptLoopQuest is where all meets: it takes the offers, then
 * drops those already accepted and those that yield to another offer. Both tests compare
 * activities through the table's NinjaId.
 */
#include "features/quests/tables/LoopQuestData.h"

#include "features/dungeons/daily/NinjaDelegaDataProvider.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataItem.h"
#include "session/role/RoleRecord.h"

namespace game {

namespace {

constexpr const char *kRunningGroups = "LoopQuestRecord", *kOfferedGroups = "LoopQuestCanAcceptRecord";

// Columns are read by position, so their order here must match the record's. Null for a row that
// the record does not have.
Own<LoopQuestDataItem> RunningGroupAt(const RoleRecord& record, int row) {
  if (!record.HasRow(row)) return nullptr;
  auto group = Make<LoopQuestDataItem>();
  group->loopQuestId = record.Int64(row, 0);
  group->currLoop = record.Int(row, 1);
  group->totalLoop = record.Int(row, 2);
  group->currStep = record.Int(row, 3);
  group->totalStep = record.Int(row, 4);
  group->totalCount = record.Int(row, 5);
  group->questId = record.Int64(row, 6);
  group->flag = record.Int(row, 7);
  return group;
}

// An offer has only two columns, and its second is the NPC, where a running group has its current
// loop.
Own<LoopQuestDataItem> OfferedGroupAt(const RoleRecord& record, int row) {
  if (!record.HasRow(row)) return nullptr;
  auto group = Make<LoopQuestDataItem>();
  group->loopQuestId = record.Int64(row, 0);
  group->npcId = record.Int64(row, 1);
  return group;
}

// Groups without an activity have none in common.
bool IsOfActivity(const LoopQuestItem& group, int activity) {
  // Without the test for 0, two groups that both have no activity would exclude each other.
  return activity != 0 && group.NinjaId == activity;
}

// A group stands back for another offer of its activity, and for any other once its activity is done.
bool YieldsToAnother(int64_t groupId, const LoopQuestData::Groups& offers) {
  constexpr int kActivityDone = 1;
  const int activity = LoopQuestData::GetLoopQuestNinjaId(groupId);
  for (size_t i = offers.size(); i-- > 0;) {
    const int64_t other = offers.at(i)->loopQuestId;
    // The group itself and offers without a table row are no rivals. A group that is the only
    // offer therefore stays, even with its activity done.
    const LoopQuestItem* row = other != groupId ? LoopQuestData::GetLoopQuestItem(other) : nullptr;
    if (!row) continue;
    if (IsOfActivity(*row, activity)) return true;
    Own<NinjaDelegaDataItem> progress = NinjaDelegaDataProvider::GetOneActivityData(activity);
    // Asks about the activity of `groupId`, not of the other offer.
    if (progress && progress->state == kActivityDone) return true;
  }
  return false;
}

}  // namespace

void LoopQuestData::Init() {
  PATCHABLE(this);
  LoadConfig("quest_group", {this, &LoopQuestData::LoadLoopQuestDataComplete});
}

void LoopQuestData::Clear() {
  PATCHABLE(this);
  ClearWith(mLoopQuestDic);
}

void LoopQuestData::LoadLoopQuestDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mLoopQuestDic, "quest_groups/quest_group", &LoopQuestItem::ID).Mark(mLoaded);
}

LoopQuestItem* LoopQuestData::GetLoopQuestItem(int64_t questLoopID) {
  PATCHABLE(questLoopID);
  return Loaded(mLoopQuestDic).Find(questLoopID);
}

int LoopQuestData::GetLoopQuestNinjaId(int64_t questLoopID) {
  PATCHABLE(questLoopID);
  return Loaded(mLoopQuestDic).Get(questLoopID, &LoopQuestItem::NinjaId);
}

void LoopQuestData::GetCanLoopList(Groups& loopArr) {
  PATCHABLE(loopArr);
  Loaded();
  RoleRecord record(kOfferedGroups);
  // Appends without clearing, unlike GetQuestGroupDataArr.
  for (int row = 0; row < record.Rows(); ++row) loopArr.push_back(OfferedGroupAt(record, row));
}

void LoopQuestData::CanAcceptLoopQuest(Groups& loopArr) {
  PATCHABLE(loopArr);
  GetCanLoopList(loopArr);
  // Goes backwards so that erasing does not shift the entries still to be tested. Each test sees
  // the list as already thinned: of two offers A and B of one activity, B yields to A and is
  // erased, then A has no rival and stays. Groups that were in `loopArr` before the call are
  // filtered as well.
  for (size_t i = loopArr.size(); i-- > 0;) {
    int64_t groupId = loopArr[i]->loopQuestId;
    if (IsAcceptedLoopQuest(groupId) || YieldsToAnother(groupId, loopArr)) loopArr.erase(loopArr.begin() + i);
  }
}

Own<LoopQuestDataItem> LoopQuestData::GetOneQuestGroupDataByRow(int row) {
  PATCHABLE(row);
  Loaded();
  return RunningGroupAt(RoleRecord(kRunningGroups), row);
}

Own<LoopQuestDataItem> LoopQuestData::GetLoopDataByQuestID(int64_t quest_id) {
  PATCHABLE(quest_id);
  Loaded();
  RoleRecord record(kRunningGroups);
  for (int row = 0; row < record.Rows(); ++row)
    if (Own<LoopQuestDataItem> group = RunningGroupAt(record, row); group->questId == quest_id) return group;
  return nullptr;
}

void LoopQuestData::GetQuestGroupDataArr(Groups& loopArr) {
  PATCHABLE(loopArr);
  Loaded();
  loopArr.clear();
  RoleRecord record(kRunningGroups);
  for (int row = 0; row < record.Rows(); ++row) loopArr.push_back(RunningGroupAt(record, row));
}

Own<LoopQuestDataItem> LoopQuestData::GetOneCanLoop(int64_t quest_loop_id) {
  PATCHABLE(quest_loop_id);
  Loaded();
  RoleRecord record(kOfferedGroups);
  // The offered record is searched by group ID; a row that it does not have becomes null in
  // OfferedGroupAt.
  return OfferedGroupAt(record, record.RowOf(quest_loop_id));
}

bool LoopQuestData::IsAcceptedLoopQuest(int64_t quest_group_id) {
  PATCHABLE(quest_group_id);
  Groups running;
  GetQuestGroupDataArr(running);
  // A group that is not offered counts as not accepted, even when it is running.
  if (!GetOneCanLoop(quest_group_id)) return false;
  const LoopQuestItem* offered = GetLoopQuestItem(quest_group_id);
  // An offer without a table row is reported as accepted, which makes CanAcceptLoopQuest drop it.
  if (!offered) return true;
  return std::ranges::any_of(running, [&](const Own<LoopQuestDataItem>& group) {
    const LoopQuestItem* row = GetLoopQuestItem(group->loopQuestId);
    // A running group counts from step 1 on, and only while QuestData knows its quest as taken or
    // as acceptable. With group 11 offered and group 12 of the same activity at step 2, 11 counts
    // as accepted too.
    return row && (row == offered || IsOfActivity(*row, offered->NinjaId)) && group->currStep >= 1 &&
           (QuestData::GetOneServerData(group->questId) || QuestData::GetOneCanAcceptByID(group->questId));
  });
}

}  // namespace game
