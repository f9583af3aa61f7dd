#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/world/WorldRefreshLocationRows.h"

namespace game {

// Where the world's objects appear. The rows of one id add their points to the first.
class WorldRefreshLocationData : public IConfigData {
 public:
  ON_DEMAND(WorldRefreshLocationData);

  static inline RowMap<int, LocationInfo> mWorldLocateDic;

  void Init() override;
  void Clear() override;
  void LoadDataComplete(const Own<Object>& o, const Value& obj);

  static LocationInfo* GetInfoByID(int ID);
  static LocationInfo* GetInfoByNpcID(int NpcID);
};

}  // namespace game
