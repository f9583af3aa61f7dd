#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/events/rewards/ActivityRows.h"
#include "script/Environment.h"

namespace game {

// The rewards of the first seven logins, and of three funds. What scripts write into their tables stays.
class ActivityData : public IConfigData {
 public:
  IN_TIER(ActivityData, Extend, 44);

  static inline RowMap<int, SevendayAwardData> mSevendayLoginDic;
  static inline RowMap<int, SporvekLiCai> mSporvekDataDic;
  static inline RowGroups<int, SporvekLiCai> mSporvekDataDicOne, mSporvekDataDicTwo,
      mSporvekDataDicThree;  // for each tag, by sub-tag
  static inline RowMap<int, QondaBattleOrder> mQondaBattleOrderDataDdic;
  static inline RowMap<int, WeekFund> mWeekFundDataDdic;
  static inline bool mInited = false;                      // the seven days have been read
  static inline Own<script::Table> QondaBattleOrderTable;  // [tag][index].Low.Data, and .High.Data
  static inline Own<script::Table> WeekFundTable;          // by id
  static inline Own<script::Table> mTable;                 // for scripts

  void Init() override;
  void Clear() override;
  static void LoadSevendayComplete(const Own<Object>& o, const Value& obj);
  static void LoadSporvekFundComplete(const Own<Object>& o, const Value& obj);
  static void LoadQondaFundComplete(const Own<Object>& o, const Value& obj);
  void LoadWeekFundComplete(const Own<Object>& o, const Value& obj);

  static Own<script::Table> ParseQDBattleOrderToLua();
  static Own<script::Table> ParseWeekFundDataToLua();
  static void CheckIninted();
  static std::vector<Own<SporvekLiCai>>& GetGroupData(int Type1, int Type2);
  static Own<script::Table> GetAllSuitByLuaTable(int Type1, int Type2);
  static QondaBattleOrder* GetQondaBattleOrderByID(int id);
  static Own<script::Table> GetQondaBattleOrderTable();
  static Own<script::Table> GetWeekFundTable();
  static SevendayAwardData* GetSevendayItemById(int id);
  static int GetSevendayLoginDataCount();
  static int MaxCount();
};

}  // namespace game
