/*
 * Declares the store of reward rows. The map is static, so the static lookup needs no instance,
 * while loading runs as callbacks on an instance.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/items/RewardItem.h"

namespace game {

// The bundles of rewards.
class RewardData : public IConfigData {
 public:
  IN_TIER(RewardData, Extend, 33);

  static inline RowMap<int64_t, RewardItem> mConfigDic;

  void Init() override;
  void Clear() override;
  void LoadConfigComplete(const Own<Object>& o, const Value& obj);

  static RewardItem* GetItem(int64_t id);
};

}  // namespace game
