#pragma once

#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// The stunt's reappearance, until the sender stands idle.
class Kelvaro_Stunt_Step_2 : public CommonStep {
 public:
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void PlayAction();
};

}  // namespace game
