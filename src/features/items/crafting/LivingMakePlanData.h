/*
 * Declares the on-demand table of crafting plans and the static queries on it. The pointers that
 * the queries return belong to the table, so they shouldn't be kept past Clear.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/items/crafting/LivingMakePlanRows.h"

namespace game {

// What the trades can make.
class LivingMakePlanData : public IConfigData {
 public:
  ON_DEMAND(LivingMakePlanData);

  static inline RowMap<int, LiveMakeInfo> mLiveMakeDic;

  void Init() override;
  void Clear() override;
  void LoadLiveMakeDataComplete(const Own<Object>& o, const Value& obj);

  // Null if there is no such plan.
  static LiveMakeInfo* GetInfoByID(int ID);
  static LiveMakeInfo* GetInfoByOutputID(int OutputID);
  static std::vector<Own<LiveMakeInfo>> GetByType(int SkillType);
  static std::vector<int> GetAllTypes();
  // Groups the plans by trade, sharing the rows with the table.
  static std::vector<Own<DataStruct>> GetDataStructs();
  static std::vector<Own<LivingRedInfo>> LivingMakeRedPoint();
  static tsl::ordered_map<int, int> GetLivingRecData();  // the role's level in each trade
};

}  // namespace game
