#pragma once

#include "config/IConfigData.h"
#include "features/social/team/TeamRows.h"

namespace game {

// The provinces that players can show, the cost of comrades' titles, and the rewards of intimacy.
class TeammateData : public IConfigData {
 public:
  IN_TIER(TeammateData, Extend, 36);

  static inline std::vector<Own<TeammateProvenceData>> mTeammateList;
  static inline RowMap<int, ComradeCost> mComradeCostDic;
  static inline RowMap<int, TeamRewardDate> mTeamRewardDic;

  void Init() override;
  void Clear() override;
  static void LoadTeamRewardDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadComradeCostDataComplete(const Own<Object>& o, const Value& obj);
  void LoadTeammateDataComplete(const Own<Object>& o, const Value& obj);

  static const std::vector<Own<TeammateProvenceData>>& GetDataList();
  static TeammateProvenceData* GetItemDataById(const std::string& id);
  static ComradeCost* GetUpCost(int colorType);
};

}  // namespace game
