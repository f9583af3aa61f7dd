/*
 * Turns the role's activity and award records into objects and answers what the panels ask: which
 * activities are listed, whether a tab is unlocked, whether a red dot is due. Queries read the
 * records by column number, and ReadActivity joins an activity with its config row from
 * NinjaDelegaData. No result is cached here, so a caller sees changes by asking again. The
 * comparers at the end order the activities for display, and the remaining methods claim an award,
 * open a view or let go of the scripts' values.
 */
#include "features/dungeons/daily/NinjaDelegaDataProvider.h"

#include "app/events/RaiseEvent.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/dungeons/chapters/MainChapterData.h"
#include "features/dungeons/daily/ActivityDisplay.h"
#include "features/dungeons/daily/NinjaDelegaData.h"
#include "session/commands/GameCommand.h"
#include "session/role/RolePropQueryMgr.h"
#include "session/role/RoleRecord.h"
#include "ui/panels/GUIManager.h"

namespace game {

namespace {

constexpr int kNoActivityLevel = 999;

// The column numbers are the record's layout, and GetRedState reads columns 0 and 3 by number too,
// so both places have to change together.
Own<NinjaDelegaDataItem> ReadActivity(const RoleRecord& record, int row) {
  auto activity = Make<NinjaDelegaDataItem>();
  activity->activityId = record.Int(row, 0);
  activity->complateCount = record.Int(row, 1);
  activity->requireCount = record.Int(row, 2);
  activity->state = record.Byte(row, 3);
  activity->activityValue = record.Int(row, 4);
  activity->levelLimit = record.Int(row, 5);
  activity->nextTime = record.String(row, 6);
  activity->nextWeek = record.Int(row, 7);
  // conf stays null for an activity that GetDailyItem doesn't find, such as one kept off the daily
  // list. Users of conf have to check for that.
  activity->conf = ShareOwnership(NinjaDelegaData::GetDailyItem(activity->activityId));
  // The config's level takes precedence; the record's own is kept just for activities without a
  // config row.
  if (activity->conf) activity->levelLimit = activity->conf->LimitLevel;
  return activity;
}

// Counts an activity of this level towards a tab's lock.
void CountLevel(int limit, int& lowest, bool& open) {
  lowest = std::min(lowest, limit);
  open = open || RolePropQueryMgr::Level() >= limit;
}

// Activities that are switched off count neither for the level nor for the lock. With the role at
// level 20 and limits of 15 and 30, level becomes 15 and the tab is open. When nothing counts,
// level stays at 999 and the tab is locked.
bool IsListOpen(int type, int& level) {
  bool open = false;
  level = kNoActivityLevel;
  for (const auto& activity : NinjaDelegaDataProvider::GetOneTypeOpenActivityData(type))
    if (SwitchedOnRow(*activity)) CountLevel(activity->levelLimit, level, open);
  return open;
}

template <class Key>
int Order(const Key& a, const Key& b) {
  // The comparison b < a turns into 1 or 0, which completes the usual -1, 0, 1.
  return a < b ? -1 : b < a;
}

}  // namespace

Own<NinjaDelegaDataItem> NinjaDelegaDataProvider::GetOneActivityData(int activityId) {
  PATCHABLE(activityId);
  RoleRecord record(kActivityRecord);
  int row = record.RowWith(0, activityId);
  return row < 0 ? nullptr : ReadActivity(record, row);
}

NinjaDelegaDataProvider::Activities NinjaDelegaDataProvider::GetOneTypeOpenActivityData(int type) {
  PATCHABLE(type);
  Activities listed;
  RoleRecord record(kActivityRecord);
  // Type 0 ends the loop at once, so activities whose ActType is 0 can't be listed through this
  // method.
  for (int row = 0; type != 0 && row < record.Rows(); ++row) {
    Own<NinjaDelegaDataItem> activity = ReadActivity(record, row);
    Ref<NinjaDelegaItem> conf = activity->conf;
    if (conf && conf->ActType == type && conf->IsNotShowDaily == 0 && !IsHiddenWhileClosed(*activity, *conf))
      listed.push_back(activity);
  }
  return listed;
}

void NinjaDelegaDataProvider::GetNinjaDelegaAll(Activities& ninjaDelegaArr) {
  PATCHABLE(ninjaDelegaArr);
  RoleRecord record(kActivityRecord);
  // conf is dropped after ReadActivity has used it, so levelLimit still carries the config's
  // level.
  for (int row = 0; row < record.Rows(); ++row)
    ninjaDelegaArr.emplace_back(ReadActivity(record, row))->conf = nullptr;
}

int NinjaDelegaDataProvider::GetActivityLeftCount(int actId) {
  PATCHABLE(actId);
  Own<NinjaDelegaDataItem> activity = GetOneActivityData(actId);
  // TimesLeft reads conf without a check, so an activity without a config row has to be answered
  // with 0 here.
  return activity && activity->conf ? activity->TimesLeft() : 0;
}

bool NinjaDelegaDataProvider::IsActivityTime(int activityId) {
  PATCHABLE(activityId);
  Own<NinjaDelegaDataItem> activity = GetOneActivityData(activityId);
  // A finished activity still counts as being on; it takes kClosed or a next opening time to say
  // no.
  return activity && activity->state != NinjaDelegaDataItem::kClosed && activity->nextTime.empty();
}

// The dot shows when a daily task is in state kDone and the role has reached its level. The two
// columns are read directly, without building an activity for each row.
bool NinjaDelegaDataProvider::GetRedState() {
  PATCHABLE();
  RoleRecord record(kActivityRecord);
  for (int row = 0; row < record.Rows(); ++row) {
    int id = record.Int(row, 0), state = record.Byte(row, 3);
    if (state != NinjaDelegaDataItem::kDone || !NinjaDelegaData::IsDailyActiveById(id)) continue;
    const NinjaDelegaItem* task = NinjaDelegaData::GetDailyActiveById(id);
    if (task && task->LimitLevel <= RolePropQueryMgr::Level()) return true;
  }
  return false;
}

// The stars come from the normal copies; hard is there because GetCopyDataList fills both lists.
// With thresholds of 10, 20 and 30, a chapter with 22 stars whose first chest is taken and second
// isn't makes the result true.
bool NinjaDelegaDataProvider::GetType2RedState() {
  PATCHABLE();
  std::vector<Own<SeverCopyItem>> normal, hard;
  std::vector<Own<ChestItem>> chests;
  CopyDataProvider::GetCopyDataList(normal, hard);
  CopyDataProvider::GetChestAwardStatus(chests, CopyDataProvider::Copy_MainChapterTable);
  for (const Own<ChapterItem>& chapter : MainChapterData::GetChapterList()) {
    int stars = GetCurrentStar(chapter->Id, normal);
    Own<ChestItem> taken = CurrentMianChapterChestData(chests, chapter->Id);
    if ((stars >= chapter->Star1 && !taken->chest1) || (stars >= chapter->Star2 && !taken->chest2) ||
        (stars >= chapter->Star3 && !taken->chest3))
      return true;
  }
  return false;
}

int NinjaDelegaDataProvider::GetCurrentStar(int64_t mainChapterId,
                                            const std::vector<Own<SeverCopyItem>>& copyNormal) {
  PATCHABLE(mainChapterId, copyNormal);
  return StarsOf(mainChapterId, copyNormal);
}

// Levels of other chapters add nothing, so a chapter without passes has 0 stars.
int NinjaDelegaDataProvider::StarsOf(int64_t chapter, const std::vector<Own<SeverCopyItem>>& passes) {
  int stars = 0;
  for (const Own<SeverCopyItem>& pass : passes)
    if (ChapterOfLevel(pass->copyId) == chapter) stars += CopyDataProvider::ComputeStarNum(pass->copyStar);
  return stars;
}

Own<ChestItem> NinjaDelegaDataProvider::CurrentMianChapterChestData(
    const std::vector<Own<ChestItem>>& chestData, int64_t kind) {
  PATCHABLE(chestData, kind);
  return ChestsOf(kind, chestData);
}

Own<ChestItem> NinjaDelegaDataProvider::ChestsOf(int64_t chapter, const std::vector<Own<ChestItem>>& chests) {
  for (const Own<ChestItem>& entry : chests)
    if (entry->copyId == chapter) return entry;
  // A fresh item instead of null lets GetType2RedState read the chest flags of a chapter that has
  // no entry yet.
  return Make<ChestItem>();
}

bool NinjaDelegaDataProvider::NinJaPVPLockState(int& level) {
  PATCHABLE(level);
  return IsListOpen(kPvpList, level);
}

bool NinjaDelegaDataProvider::NinJaActiveLockState(int& level) {
  PATCHABLE(level);
  return IsListOpen(kEventList, level);
}

bool NinjaDelegaDataProvider::GetDailyTaskState(int& level) {
  PATCHABLE(level);
  bool open = false;
  level = kNoActivityLevel;
  // Unlike in IsListOpen, no switch is asked for: each task in the list counts towards the level.
  for (const Own<NinjaDelegaItem>& task : std::vector(NinjaDelegaData::GetDailyTaskList()))
    CountLevel(task->LimitLevel, level, open);
  return open;
}

bool NinjaDelegaDataProvider::GetNinjaDelegaAwardGetState() {
  PATCHABLE();
  // Column 1 holds the award's state, so one claimable row is enough.
  return RoleRecord(kAwardRecord).RowWith(1, NinjaDelegaAwardRecordClass::kClaimable) >= 0;
}

NinjaDelegaDataProvider::Awards* NinjaDelegaDataProvider::GetNinjaDelegaAwardAll(Awards& awardArr) {
  PATCHABLE(awardArr);
  RoleRecord record(kAwardRecord);
  if (!record.HasHolder()) return nullptr;
  for (int row = 0; row < record.Rows(); ++row) {
    // The reference is to the award itself, not to its slot in the vector, so it would stay valid
    // if the vector grew.
    NinjaDelegaAwardRecordClass& award = *awardArr.emplace_back(Make<NinjaDelegaAwardRecordClass>());
    award.actValue = record.Int(row, 0);
    award.state = record.Int(row, 1);
  }
  return &awardArr;
}

// Only sends the request; the award's state isn't changed on this side.
void NinjaDelegaDataProvider::SendGetAwardMsg(int value) {
  PATCHABLE(value);
  constexpr int kClaim = 1;
  GameCommand::SendCustom(Delegation_MsgID, kClaim, value);
}

void NinjaDelegaDataProvider::OpenView(uint16_t uiname, bool flag) {
  PATCHABLE(uiname, flag);
  if (GUIManager::Instance->GetView(uiname)) {
    GUIManager::Instance->ShowViewPosition(uiname, flag);
  } else {
    GUIManager::Instance->CreateView(uiname, flag);
  }
}

void NinjaDelegaDataProvider::DropScriptContents() {
  // The event goes out while the values are still set, so a handler that runs at once can still
  // use them.
  RaiseEvent("JuanzhouPanelDestory");
  ElitePanel = MorePanel = PracticePartnerRender = {};
}

// Keys are compared from left to right, and false sorts before true, so entries that are null or
// lack a config row come first and tie with each other. Locked activities get state 0, which
// leaves Index to order them. At level 30, one with limit 20, state 1 and Index 2 precedes one
// with limit 40, state 0 and Index 1.
int NinjaDelegaDataSort::Compare(const NinjaDelegaDataItem* x, const NinjaDelegaDataItem* y) const {
  PATCHABLE(this, x, y);
  // The level is read once, so both sides are judged by the same one.
  auto key = [level = RolePropQueryMgr::Level()](const NinjaDelegaDataItem* activity) {
    if (!activity || !activity->conf) return std::tuple(false, false, 0, 0);
    bool locked = level < activity->levelLimit;
    return std::tuple(true, locked, locked ? 0 : activity->state, activity->conf->Index);
  };
  return Order(key(x), key(y));
}

int NinjaDelegaDataSort2::Compare(const NinjaDelegaDataItem& x, const NinjaDelegaDataItem& y) const {
  PATCHABLE(this, x, y);
  return Order(x.state, y.state);
}

}  // namespace game
