#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/ball/BallOpeningStep.h"
#include "skills/steps/ball/BallRunStep.h"
#include "skills/steps/ball/BallStrikeStep.h"

namespace game {

// The plain ball skill. The one with the clone shares its bases, but not these, so that a script can patch
// one and leave the other alone.
class Kelvaro_Mobrelith_Step_1 : public BallOpeningStep {
 public:
  STEP_TYPE(Kelvaro_Mobrelith_Step_1, "Kelvaro_Mobrelith");
};
class Kelvaro_Mobrelith_Step_2 : public BallRunStep {};
class Kelvaro_Mobrelith_Step_3 : public BallStrikeStep {};

}  // namespace game
