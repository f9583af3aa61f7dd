#pragma once

#include "engine/core/Object.h"

namespace game {

// How a partner's skill is announced.
class PartnerSkillFeature : public Object {};

class PartnerItem;

// The table of partners.
class PartnerData {
 public:
  static PartnerItem* GetPartner(int64_t id);
  static std::string GetPartnerIcon2(int64_t partnerID);
  static bool IsHighRes(int64_t id);
  static PartnerSkillFeature* GetPatnerFeatureData(int64_t skillId);
};

}  // namespace game
