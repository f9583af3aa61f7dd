#pragma once

#include "skills/steps/shared/StagedHurtStep.h"

namespace game {

// A step whose hurts come from its centre rather than from the sender.
class ImpactStep : public StagedHurtStep {
 public:
  void Hurt(int step, int damage, int rangeId, int effectId) override;
};

}  // namespace game
