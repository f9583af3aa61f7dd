#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/items/tables/LoseJumpItem.h"

namespace game {

// Ways to grow stronger that are offered after a defeat.
class LoseJumpData : public IConfigData {
 public:
  ON_DEMAND(LoseJumpData);

  static inline RowMap<int, LoseJumpItem> mConfigDic;

  void Init() override;
  void Clear() override;
  void LoadConfigComplete(const Own<Object>& o, const Value& obj);

  static LoseJumpItem* GetItem(int id);
  static std::vector<LoseJumpItem*> GetItemsByLevel(int level);
};

}  // namespace game
