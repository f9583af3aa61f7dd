#pragma once

#include "skills/steps/projectiles/ProjectileStep.h"

namespace game {

class IUnitObject;

// A projectile that looks for enemies round itself. It waits for its effect beyond its time, but not for
// ever.
class SeekingStep : public ProjectileStep {
 public:
  int mRangeId = 0;    // in which it looks
  Texts mRangeHurtId;  // the skill's regions

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnDestroy() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN bool BeginSearch(IUnitObject* sender, int64_t skillId, int step);
  HIDDEN bool AdvanceFlight();  // whether it is in the air
};

}  // namespace game
