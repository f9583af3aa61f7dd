#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/dungeons/daily/NinjaDelegaRows.h"

namespace game {

// The daily activities, with their schedule, reminders and awards.
class NinjaDelegaData : public IConfigData {
 public:
  IN_TIER(NinjaDelegaData, Extend, 9);

  static inline RowMaps<int, int, NinjaDelegaItem> mDailyDic;  // those of the daily list, by type and id
  static inline std::vector<Own<NinjaDelegaItem>> mDailyTaskList;
  static inline std::vector<Own<TimeTableItem>> mTimeTableList;
  static inline RowMap<int, NinjaDelegaAwardItem> mAwardItemDic;       // by activity value
  static inline std::vector<Own<NinjaDelegaItem>> mTimeTableItmeList;  // those with a schedule
  static inline RowMap<int, NinjaDelegaItem> mAttrDic;                 // those of the daily list
  static inline RowMap<int, NinjaDelegaItem> mTempTimeTableItemDic;    // all
  static inline RowMap<int, NinjaRankReward> mNinjaSportsRewardDic;    // from 1, without gaps
  static inline RowMap<int, ActivityRemind> mActivityRemindDic;

  void Init() override;
  void Clear() override;
  static void LoadTimeTableDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadAwardDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadNinjaDelegaDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadNinjaDelegaRewardDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadActivityRemindDataComplete(const Own<Object>& o, const Value& obj);
  static bool ReplaceData(const Own<NinjaDelegaItem>& newItem);  // in the schedule; false when it isn't there

  static const RowMap<int, NinjaDelegaItem>* GetOneTypeDailyItem(int type);
  static NinjaDelegaItem* GetDailyItem(int type, int id);
  static NinjaDelegaItem* GetDailyItem(int id);
  static NinjaDelegaItem* GetDailyItemByID(int id);
  static int GetClientLimitLevel(int actId);
  static Nullable<std::string> GetActivityIconNameById(int id);
  static const std::vector<Own<NinjaDelegaItem>>& GetDailyTaskList();
  static bool IsDailyActiveById(int id);
  static NinjaDelegaItem* GetDailyActiveById(int id);
  static std::vector<Own<NinjaDelegaItem>> GetNinJaNpcs();
  // Whether the role has the lowest level of the kinds of copies.
  static bool NinJaFuBenLockState(int& level);

  static NinjaDelegaItem* GetTimeTableItemByID(int id);
  static Own<NinjaDelegaItem> GetDailyItemByWeekAndTime(int week, int timeType);
  static int GetTimeTypeCount();
  static Nullable<std::string> GetTimeStrByType(int type);
  static const RowMap<int, ActivityRemind>& GetActivityRemindData();

  static NinjaDelegaAwardItem* GetAwardItemByValue(int value);
  static Nullable<std::string> GetSpecialItem(int value);
  static Nullable<std::string> GetNewYearItem(int value);
  static void GetRankReward(int rank, int64_t& reward);  // which stays when the rank earns nothing
  static void GetRankRewardRef(int index, int64_t& reward, int& num, int& rank, int& nextRank);
  static int GetRankRewardCount();  // of the rows before the first without money
};

}  // namespace game
