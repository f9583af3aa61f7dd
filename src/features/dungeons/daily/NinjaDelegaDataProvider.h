#pragma once

#include "engine/core/Nullable.h"
#include "features/dungeons/chapters/ChapterRows.h"
#include "features/dungeons/daily/NinjaDelegaRows.h"

namespace game {

// The role's daily activities, read afresh from its records at each call.
class NinjaDelegaDataProvider : public Object {
 public:
  using Activities = std::vector<Own<NinjaDelegaDataItem>>;
  using Awards = std::vector<Own<NinjaDelegaAwardRecordClass>>;

  static constexpr const char* kActivityRecord = "ninja_delega_activity_rec";
  static constexpr const char* kAwardRecord = "ninja_activity_award_rec";
  static inline int Delegation_MsgID = 518;
  static inline Nullable<std::string> NinjaDelegaStr;                // "tab" or "tab,activity", to open with
  static inline Value ElitePanel, MorePanel, PracticePartnerRender;  // the scripts' own

  Activities activityArr;

  static Own<NinjaDelegaDataItem> GetOneActivityData(int activityId);  // null when the role hasn't got it
  static Activities GetOneTypeOpenActivityData(int type);
  static void GetNinjaDelegaAll(Activities& ninjaDelegaArr);  // appends them, without their table rows
  static int GetActivityLeftCount(int actId);
  static bool IsActivityTime(int activityId);

  // The red dots of the daily tasks and of the chapters' chests.
  static bool GetRedState();
  static bool GetType2RedState();
  static int GetCurrentStar(int64_t mainChapterId, const std::vector<Own<SeverCopyItem>>& copyNormal);
  static Own<ChestItem> CurrentMianChapterChestData(const std::vector<Own<ChestItem>>& chestData,
                                                    int64_t kind);

  // Whether a tab is open, and the lowest level of its activities.
  static bool NinJaPVPLockState(int& level);
  static bool NinJaActiveLockState(int& level);
  static bool GetDailyTaskState(int& level);

  static bool GetNinjaDelegaAwardGetState();
  static Awards* GetNinjaDelegaAwardAll(Awards& awardArr);  // appends them; null without a role
  static void SendGetAwardMsg(int value);

  static void OpenView(uint16_t uiname, bool flag);
  HIDDEN static void DropScriptContents();
  HIDDEN static int StarsOf(int64_t chapter, const std::vector<Own<SeverCopyItem>>& passes);
  HIDDEN static Own<ChestItem> ChestsOf(int64_t chapter, const std::vector<Own<ChestItem>>& chests);
};

// Unlocked activities first, the open among them before the done and the closed; then as the table has them.
class NinjaDelegaDataSort : public Object {
 public:
  int Compare(const NinjaDelegaDataItem* x, const NinjaDelegaDataItem* y) const;
};

// Open activities before the done and the closed.
class NinjaDelegaDataSort2 : public Object {
 public:
  int Compare(const NinjaDelegaDataItem& x, const NinjaDelegaDataItem& y) const;
};

}  // namespace game
