#pragma once

#include "skills/steps/staged/SeekingStep.h"

namespace game {

// Flies until the own role finds an enemy near it, the server says so of another's, or its time is up.
class Common_Skill_Remote4_Step_2 : public SeekingStep {
 public:
  void OnStateChange() override;
  void OnUpdate() override;
  void PlayNext();
};

}  // namespace game
