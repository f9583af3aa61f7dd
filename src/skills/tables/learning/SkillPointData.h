#pragma once

#include "config/IConfigData.h"
#include "config/loading/OnDemand.h"

namespace game {

// The points with which skills are raised.
class SkillPointData : public IConfigData {
 public:
  ON_DEMAND(SkillPointData);

  static inline tsl::ordered_map<int, int> SkillPointInfoDic;    // the most that a role has, by its level
  static inline tsl::ordered_map<int, int> SkillPointConsumDic;  // what each level of a skill takes

  void Init() override;
  void Clear() override;
  static void LoadSkillPointComplete(const Own<Object>& o, const Value& obj);
  void LoadSkillPointConsumptionComplete(const Own<Object>& o, const Value& obj);

  static int GetConsumeBySkillLevel(int oldLevel, int newLevel);
  static int GetNextAddMaxPointLevel(int level);  // the table's level after this one; else 0
};

}  // namespace game
