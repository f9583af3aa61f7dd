#pragma once

#include "skills/steps/shared/StagedHurtStep.h"

namespace game {

class IUnitObject;

// The strike of the avatar skill, round where the sender stood at its beginning. It has no effect of its own.
class Kelvaro_SAvatar_Step_3 : public StagedHurtStep {
 public:
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
};

}  // namespace game
