/*
 * Keeps the level rewards in a static map, so that a lookup needs no object.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/events/rewards/LevelAward.h"

namespace game {

// A reward for reaching a level.
class LevelAwardData : public IConfigData {
 public:
  ON_DEMAND(LevelAwardData);

  static inline RowMap<int, LevelAward> mLevelAwardDic;

  void Init() override;
  void Clear() override;
  void LoadLevelAwardComplete(const Own<Object>& o, const Value& obj);

  // The pointer belongs to the map and is null for an unknown level.
  static LevelAward* GetLevelAwardInfo(int level);
};

}  // namespace game
