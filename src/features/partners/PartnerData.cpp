#include "features/partners/PartnerData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

PartnerItem* PartnerData::GetPartner(int64_t) {
  NOT_BUILT_YET();
}

std::string PartnerData::GetPartnerIcon2(int64_t) {
  NOT_BUILT_YET();
}

bool PartnerData::IsHighRes(int64_t) {
  NOT_BUILT_YET();
}

PartnerSkillFeature* PartnerData::GetPatnerFeatureData(int64_t) {
  NOT_BUILT_YET();
}

}  // namespace game
