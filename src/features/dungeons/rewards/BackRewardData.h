#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/rewards/BackRewardRows.h"

namespace game {

// What it costs and brings to fetch the rewards of a missed activity.
class BackRewardData : public IConfigData {
 public:
  ON_DEMAND(BackRewardData);

  static inline RowMap<int, BackInfo> mBackRewardData;

  void Init() override;
  void Clear() override;
  void LoadBackRewardComplete(const Own<Object>& o, const Value& obj);

  static BackInfo* GetBackInfo(int actId);
  static BackInfo* GetBackBaseAreaInfo();  // the first with experience
  static BackLevelInfo* GetBackLevelInfo(int actId, int level);
};

}  // namespace game
