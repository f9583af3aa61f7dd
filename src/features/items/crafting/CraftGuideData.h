#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/items/crafting/CraftGuideInfo.h"

namespace game {

// Pictures of what goes into a craft and what comes out.
class CraftGuideData : public IConfigData {
 public:
  ON_DEMAND(CraftGuideData);

  static inline std::vector<Own<CraftGuideInfo>> sCraftGuideList;
  static inline RowMap<std::string, CraftGuideInfo> mTempCraftGuideList;  // by what goes in, during Init

  void Init() override;
  void Clear() override;
  void LoadCraftGuideComplete(const Own<Object>& o, const Value& obj);

  READABLE static std::vector<Own<CraftGuideInfo>>& mCraftGuideList();
};

}  // namespace game
