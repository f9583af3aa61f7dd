#pragma once

#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// The action before a projectile leaves.
class WindUpStep : public CommonStep {
 public:
  float mNextStepTime = 0;  // when it leaves

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  virtual void PlayAction();
  virtual void PlayNext();
};

}  // namespace game
