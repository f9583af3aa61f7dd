#include "features/partners/PartnerReleaseSkillPanel.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void PartnerReleaseSkillPanel::InitPanel(PartnerSkillFeature*) {
  NOT_BUILT_YET();
}

}  // namespace game
