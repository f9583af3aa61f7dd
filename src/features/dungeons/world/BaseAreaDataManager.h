/*
 * Declares the static table of base areas, looked up without an instance.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/world/BaseAreaDataManagerRows.h"

namespace game {

// The hunting areas for each range of levels.
class BaseAreaDataManager : public IConfigData {
 public:
  ON_DEMAND(BaseAreaDataManager);

  // Keyed by BaseDataItemData::id; each row owns its list of sites.
  static inline RowMap<int, BaseDataItemData> mBaseAreaDic;

  void Init() override;
  void Clear() override;
  void LoadBaseAreaDataComplete(const Own<Object>& o, const Value& obj);

  static BaseDataItemData* GetBaseAreaDataById(int id);
  static int GetDataCount();
};

}  // namespace game
