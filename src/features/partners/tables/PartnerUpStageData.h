#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/partners/tables/PartnerUpStage.h"

namespace game {

// The equipment that a partner needs for each stage. Scripts load it.
class PartnerUpStageData : public IConfigData {
 public:
  static inline RowMap<int64_t, PartnerUpStage> mPartnerUpStageDic;

  void Init() override;
  void Clear() override;
  static void LoadPartnerUpStageComplete(const Own<Object>& o, const Value& obj);

  static const std::vector<int64_t>* GetPartnerStageEquip(int64_t partnerId, int stage);
};

}  // namespace game
