#pragma once

#include "skills/steps/shared/ImpactStep.h"

namespace game {

class IUnitObject;

// The blade's impact, at the point that the step before has given it.
class BladeImpactStep : public ImpactStep {
 public:
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void PlayEffect();
};

}  // namespace game
