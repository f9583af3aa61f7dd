/*
 * Fills a static map of reward rows by ID. Init asks for the file, LoadConfigComplete merges its
 * rows and marks the data loaded, and GetItem then looks rows up.
 */
#include "features/items/RewardData.h"

#include "config/ConfigFile.h"

namespace game {

void RewardData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"reward", {this, &RewardData::LoadConfigComplete}, Versions::Channel}});
}

void RewardData::Clear() {
  PATCHABLE(this);
  ClearWith(mConfigDic);
}

void RewardData::LoadConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Merge(mConfigDic, "rewards/reward", &RewardItem::ID).Mark(mLoaded);
}

RewardItem* RewardData::GetItem(int64_t id) {
  PATCHABLE(id);
  return mConfigDic.Find(id);
}

}  // namespace game
