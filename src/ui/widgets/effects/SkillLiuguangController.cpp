/*
 * Sets an integer parameter of the animator back to 0 when the state is left; entering the state
 * has no effect of its own.
 */
#include "ui/widgets/effects/SkillLiuguangController.h"

#include "engine/animation/Animator.h"

namespace game {

void SkillLiuguangController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
}
void SkillLiuguangController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  animator.SetInteger("UI_JN_UpgradeLiuguang", 0);
}

}  // namespace game
