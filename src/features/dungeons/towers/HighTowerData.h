#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/dungeons/towers/HighTowerRows.h"

namespace game {

// The tower that is climbed floor by floor.
class HighTowerData : public IConfigData {
 public:
  IN_TIER(HighTowerData, Extend, 63);

  static inline RowMap<int, HighTowerCommentItem> m_HighTowerCommentDic;
  static inline std::vector<Own<HighTowerFloorsItem>> m_HighTowerFloors;

  void Init() override;
  void Clear() override;
  static void LoadCommentComplete(const Own<Object>& o, const Value& obj);
  void LoadFloorsComplete(const Own<Object>& o, const Value& obj);

  static HighTowerCommentItem* GetTowerCommect(int id);
  static HighTowerFloorsItem* GetFloorItem(int id);                    // by its place, from 0
  static std::optional<std::string> GetRewards(int id, bool isFirst);  // by its place, from 1
  static int FloorCount();
};

}  // namespace game
