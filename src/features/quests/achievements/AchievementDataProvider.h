#pragma once

#include "config/SharedRows.h"
#include "engine/core/Nullable.h"
#include "features/quests/achievements/AchievementData.h"

namespace game {

class VarList;

// The values of an entry in the server's lists.
enum Achievement_Col : int {
  ACHIEVEMENT_ID,
  ACHIEVEMENT_TYPE,
  ACHIEVEMENT_SUBTYPE,
  ACHIEVEMENT_PROGRESS,
  ACHIEVEMENT_AGGREGATE_SCHEDULING,  // the progress needed
  ACHIEVEMENT_STATE,
  IS_DISPLAYA_CHIEVEMENT_INFO,
  APPRENTICE_RGUID,
};

enum AchievementTypes : int {
  ACHIEVEMENT_TYPE_NONE,
  ACHIEVEMENT_TYPE_ORDINARY,
  ACHIEVEMENT_TYPE_CLONE,
  ACHIEVEMENT_TYPE_FIGHT,
  ACHIEVEMENT_TYPE_ACTIVITY,
  ACHIEVEMENT_TYPE_COMPREHENSIVE,
  ACHIEVEMENT_TYPE_OTHER,
  ACHIEVEMENT_TYPE_APPR_TEAM,
  ACHIEVEMENT_TYPE_APPR_STUDENT,
  ACHIEVEMENT_TYPE_APPR,
  ACHIEVEMENT_TYPE_TOTAL,
};

// The progress of one achievement. A listed one has only its progress, its state, `Rguid` and `conf`.
class AchievementSeverItemData : public Object {
 public:
  static constexpr int kInProgress = 0, kClaimable = 1, kClaimed = 2;

  int Id = 0, type = 0, subType = 0;
  int currentProgress = 0, allProgress = 0;
  int achievementStat = kInProgress;
  int isShow = 0;
  int64_t rguid = 0, Rguid = 0;  // the apprentice whom it is about
  Own<AchievementItem> conf;
};

// The achievements of one kind.
class AchievementSeverData : public Object {
 public:
  int achievementType = 0;
  int typeCurrentProgress = 0, typeAllProgress = 0;
  SharedRows<AchievementSeverItemData> data;
};

class AchievementSeverRedData : public Object {
 public:
  int redType = 0;  // a kind
  int isHaveRed = 0;
};

// Asks the server for achievements, and announces its answers as "AchievementSeverDataEvent" with a list of
// kinds, and "AchievementRedChangeEvent" with the red marks. A script hands it the server's message.
class AchievementDataProvider {
 public:
  using Entries = std::vector<Own<AchievementSeverItemData>>;
  using RedTable = std::vector<Own<AchievementSeverRedData>>;

  static inline int ACHIEVEMENT_SUCCESS_COMPLETION_MESSAGE = 453;
  static inline std::string achievement_rec = "achievement_rec";
  static inline std::string achievements_progress_rec = "achievements_progress_rec";
  static inline Nullable<RedTable> GetachievementRedTable;

  static void sendGetAchievement_DataList(int AchievementId);  // claims its reward
  static void GetAchievement_DataList(int type);
  static void GetSeverAchievementData(const VarList& varlist);

  // Those to show, with their rows; and all of a list, claimable first, claimed last.
  static Entries GetAchievementDataList(const Entries& achievement_recTable);
  static Entries GetAchievementDataList_order(const Entries& mAchievementData);
};

}  // namespace game
