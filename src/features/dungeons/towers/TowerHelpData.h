#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/towers/TowerHelpItem.h"

namespace game {

// The NPCs that help on a tower's floors.
class TowerHelpData : public IConfigData {
 public:
  ON_DEMAND(TowerHelpData);

  static inline RowMap<int, TowerHelpItem> mConfigDic;  // by floor

  void Init() override;
  void Clear() override;
  void LoadConfigComplete(const Own<Object>& o, const Value& obj);

  static TowerHelpItem* GetItemByID(int floor);
  static std::optional<std::string> GetNpcPic(int64_t npcID);
  static Nullable<std::string> GetNpcDes(int64_t npcID);
};

}  // namespace game
