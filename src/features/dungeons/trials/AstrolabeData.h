#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/trials/AstrolabeItem.h"

namespace game {

// The stars of the astrolabes, each of which stands for a quest.
class AstrolabeData : public IConfigData {
 public:
  ON_DEMAND(AstrolabeData);

  static inline RowMap<int64_t, AstrolabeItem> mAstrolabeItemConfigDic;  // by quest

  void Init() override;
  void Clear() override;
  void LoadConfigAstrolabeComplete(const Own<Object>& o, const Value& obj);

  static AstrolabeItem* GetAstrolabeItem(int64_t id);
};

}  // namespace game
