/*
 * Makes the shared blade flight end in the twin's own impact.
 */
#include "skills/steps/swordhand/Kelvaro_Skill2_Step_2.h"

#include "skills/steps/swordhand/Kelvaro_Skill2_Step_3.h"

namespace game {

Own<ImpactStep> Kelvaro_Skill2_Step_2::TakeImpact() {
  return Take<Kelvaro_Skill2_Step_3>();
}

}  // namespace game
