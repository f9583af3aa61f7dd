#pragma once

#include "ui/panels/IView.h"

namespace game {

class PartnerSkillFeature;

// The banner of a partner's skill.
class PartnerReleaseSkillPanel : public IView {
 public:
  void InitPanel(PartnerSkillFeature* data);
};

}  // namespace game
