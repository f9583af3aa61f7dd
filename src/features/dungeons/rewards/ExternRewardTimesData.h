#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/rewards/RewardTimesInfo.h"

namespace game {

// Further rewards for doing an activity a number of times.
class ExternRewardTimesData : public IConfigData {
 public:
  ON_DEMAND(ExternRewardTimesData);

  static inline RowMap<int, RewardTimesInfo> mRewardTimesDic;

  void Init() override;
  void Clear() override;
  void LoadRewardTimesComplete(const Own<Object>& o, const Value& obj);

  static RewardTimesInfo* GetInfoByID(int ID);
};

}  // namespace game
