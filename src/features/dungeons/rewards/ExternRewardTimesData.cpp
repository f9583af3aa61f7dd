/*
 * Loads the reward rows of a config file into a static map by ID and marks them as loaded. Init
 * names the channel's version of the file, and GetInfoByID goes through Loaded before it searches
 * the map.
 */
#include "features/dungeons/rewards/ExternRewardTimesData.h"

#include "config/ConfigFile.h"

namespace game {

void ExternRewardTimesData::Init() {
  PATCHABLE(this);
  LoadConfigs(
      {{"extern_reward_times", {this, &ExternRewardTimesData::LoadRewardTimesComplete}, Versions::Channel}});
}

void ExternRewardTimesData::Clear() {
  PATCHABLE(this);
  ClearWith(mRewardTimesDic);
}

void ExternRewardTimesData::LoadRewardTimesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Merge(mRewardTimesDic, "extern_reward_timess/extern_reward_times", &RewardTimesInfo::ID)
      .Mark(mLoaded);
}

RewardTimesInfo* ExternRewardTimesData::GetInfoByID(int ID) {
  PATCHABLE(ID);
  return Loaded(mRewardTimesDic).Find(ID);
}

}  // namespace game
