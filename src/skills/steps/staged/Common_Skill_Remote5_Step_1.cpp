/*
 * Starts the flight step when the inherited wind-up calls for it, unless a next step has already
 * been played.
 */
#include "skills/steps/staged/Common_Skill_Remote5_Step_1.h"

#include "skills/steps/staged/Common_Skill_Remote5_Step_2.h"

namespace game {

void Common_Skill_Remote5_Step_1::PlayNext() {
  PATCHABLE(this);
  if (!mNextPlayed) StartNext(Take<Common_Skill_Remote5_Step_2>());
}

}  // namespace game
