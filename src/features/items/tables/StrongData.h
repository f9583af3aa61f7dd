#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/items/tables/StrongRows.h"

namespace game {

// The guide to more power: grades by level and power, and what to do about them.
class StrongData : public IConfigData {
 public:
  IN_TIER(StrongData, Extend, 11);

  static inline RowMap<std::string, StrongEvaluationItem> mStrongEvaluationItemDic;
  static inline RowMap<int, StrongPowerStr> mStrongPowerStrDic;
  static inline RowMap<int, StrongTypeItem> mStrongTypeItemDic;  // by type
  static inline RowMap<int, StrongStrategyItem> mStrongStrategyItemDic;

  void Init() override;
  void Clear() override;
  static void Loadstrong_power_levelComplete(const Own<Object>& o, const Value& obj);
  static void Loadstrong_power_strComplete(const Own<Object>& o, const Value& obj);
  static void Loadstrong_typeComplete(const Own<Object>& o, const Value& obj);
  static void LoadStrong_strategyComplete(const Own<Object>& o, const Value& obj);

  // The last band when none holds the power.
  static Own<StrongEvaluationChildItem> GetEvaluationLevel(int level, int64_t power);
  static StrongEvaluationChildItem* GetStrongPowerByID(int level, int id);  // from 1
  static Nullable<std::string> GetStrongPowerDec(int level);
  static int GetStrongPowerID(int level);
  static StrongTypeItem* GetStrongTypeItem(int type);
  static StrongStrategySubItem* GetStrongStrategySubItem(int type, int subType);
  static std::string GetStrongEvaluationItemDicKey(int level);
};

}  // namespace game
