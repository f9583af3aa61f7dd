#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/rewards/ReviveConSumeConfig.h"

namespace game {

// What it costs to be revived. A channel's file only adds rows.
class ReviveConsumeData : public IConfigData {
 public:
  IN_TIER(ReviveConsumeData, Extend, 45);

  ON_DEMAND(ReviveConsumeData);
  static inline RowMap<int, ReviveConSumeConfig> ReviveConsumeDataDic;

  void Init() override;
  void Clear() override;
  void LoadReviveConSumeDataComplete(const Own<Object>& o, const Value& obj);

  static int GetReviveDefineCount();
  static ReviveConSumeConfig* GetReviveConSumeData(int Id);
};

}  // namespace game
