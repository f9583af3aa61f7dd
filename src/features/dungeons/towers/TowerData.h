/*
 * Declares a table of tower scenes held in static storage, so the lookups need no instance, while
 * loading and clearing go through one.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/towers/TowerItem.h"

namespace game {

// The scenes of the towers' activities.
class TowerData : public IConfigData {
 public:
  ON_DEMAND(TowerData);

  // Keyed by TowerItem::ID; activity and scene lookups have to search it.
  static inline RowMap<int64_t, TowerItem> mConfigDic;

  void Init() override;
  void Clear() override;
  void LoadConfigComplete(const Own<Object>& o, const Value& obj);

  static TowerItem* GetItemByID(int64_t id);
  static TowerItem* GetItemByActID(int actID);
  static TowerItem* GetItemBySceneID(int sceneID);
};

}  // namespace game
