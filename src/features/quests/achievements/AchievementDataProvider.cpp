/*
 * Sends achievement requests as custom messages and turns the server's replies into events.
 * GetSeverAchievementData reads the subject of a reply and then walks through the values with a
 * single ReplyValues cursor. The order of the reads is the layout of the message, so none can be
 * moved or left out alone. The red marks are also kept, for a panel that starts later.
 */
#include "features/quests/achievements/AchievementDataProvider.h"

#include "app/events/RaiseEvent.h"
#include "net/values/VarList.h"
#include "session/commands/GameCommand.h"

namespace game {

namespace {

// The number after the message says what it is about. kLists stands for both the request and its
// reply.
constexpr int kAchievementMessage = 888, kClaim = 0, kLists = 1, kRedMarks = 2;

// The values of a reply, one after another.
class ReplyValues {
 public:
  explicit ReplyValues(const VarList& values) : mValues(values) {}
  int Int() { return mValues.GetInt(mNext++); }
  int64_t Int64() { return mValues.GetInt64(mNext++); }

  // A count and so many entries of at least `size` values; no more than the reply has room for.
  template <class Read>
  auto List(int size, Read read) {
    std::vector<decltype(read(*this))> entries;
    // The room is tested before each entry, whatever the count says. With size 2, mNext at 4 and 7
    // values in all, one entry is read, and 6 + 2 > 7 ends the loop. A count of 0 or less gives an
    // empty list.
    for (int count = Int(); count > 0 && mNext + size <= mValues.GetCount(); --count)
      entries.push_back(read(*this));
    return entries;
  }

 private:
  const VarList& mValues;
  // The subject is at index 2 and what belongs to it starts at 3.
  int mNext = 2;
};

Own<AchievementSeverItemData> ReadAchievement(ReplyValues& reply) {
  auto entry = Make<AchievementSeverItemData>();
  entry->Id = int(reply.Int64());
  entry->type = reply.Int();
  entry->subType = reply.Int();
  entry->currentProgress = std::max(0, reply.Int());
  entry->allProgress = reply.Int();
  entry->achievementStat = reply.Int();
  entry->isShow = reply.Int();
  entry->rguid = reply.Int64();
  return entry;
}

Own<AchievementSeverData> ReadKind(ReplyValues& reply) {
  auto kind = Make<AchievementSeverData>();
  kind->achievementType = reply.Int();
  kind->typeCurrentProgress = reply.Int();
  kind->typeAllProgress = reply.Int();
  // APPRENTICE_RGUID is the last column, so an entry has 7 + 1 = 8 values. The whole list is read
  // before it is filtered, so hidden entries move the cursor too.
  kind->data = std::make_shared<AchievementDataProvider::Entries>(
      AchievementDataProvider::GetAchievementDataList_order(AchievementDataProvider::GetAchievementDataList(
          reply.List(APPRENTICE_RGUID + 1, ReadAchievement))));
  return kind;
}

Own<AchievementSeverRedData> ReadRedMark(ReplyValues& reply) {
  auto mark = Make<AchievementSeverRedData>();
  mark->redType = reply.Int();
  mark->isHaveRed = reply.Int();
  return mark;
}

}  // namespace

void AchievementDataProvider::sendGetAchievement_DataList(int AchievementId) {
  PATCHABLE(AchievementId);
  GameCommand::SendCustom(kAchievementMessage, kClaim, AchievementId);
}

void AchievementDataProvider::GetAchievement_DataList(int type) {
  PATCHABLE(type);
  GameCommand::SendCustom(kAchievementMessage, kLists, type);
}

void AchievementDataProvider::GetSeverAchievementData(const VarList& varlist) {
  PATCHABLE(varlist);
  ReplyValues reply(varlist);
  const int subject = reply.Int();
  // A kind takes at least 4 values: its three numbers and the count of its entries.
  if (subject == kLists) RaiseEvent("AchievementSeverDataEvent", ToValue(reply.List(4, ReadKind)));
  if (subject == kRedMarks) {
    GetachievementRedTable = reply.List(2, ReadRedMark);
    RaiseEvent("AchievementRedChangeEvent", ToValue(RedTable(GetachievementRedTable)));
  }
}

AchievementDataProvider::Entries AchievementDataProvider::GetAchievementDataList(
    const Entries& achievement_recTable) {
  PATCHABLE(achievement_recTable);
  Entries listed;
  for (const Own<AchievementSeverItemData>& entry : achievement_recTable) {
    // Hidden entries and those without a row are dropped, so that each listed one has the `conf`
    // that AchievementItemRenderer::setData uses untested.
    AchievementItem* row = entry->isShow == 1 ? AchievementData::GetItem(entry->Id) : nullptr;
    if (!row) continue;
    AchievementSeverItemData& copy = *listed.emplace_back(Make<AchievementSeverItemData>());
    copy.conf = ShareOwnership(row);
    copy.currentProgress = entry->currentProgress;
    copy.allProgress = entry->allProgress;
    copy.achievementStat = entry->achievementStat;
    copy.Rguid = entry->rguid;
  }
  return listed;
}

AchievementDataProvider::Entries AchievementDataProvider::GetAchievementDataList_order(
    const Entries& mAchievementData) {
  PATCHABLE(mAchievementData);
  using Entry = AchievementSeverItemData;
  Entries ordered;
  // One pass for each state keeps the given order within it: states 0, 1, 2, 1 come out as 1, 1,
  // 0, 2. An entry in another state is left out.
  for (int state : {Entry::kClaimable, Entry::kInProgress, Entry::kClaimed})
    for (const Own<Entry>& entry : mAchievementData)
      if (entry->achievementStat == state) ordered.push_back(entry);
  return ordered;
}

}  // namespace game
