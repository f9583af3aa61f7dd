#include "platform/login/DengluEffectAnimator.h"

namespace game {

void DengluEffectAnimator::SetFinishCall(const VoidDelegate& func) {
  PATCHABLE(this, func);
  mFunc = func;
}

void DengluEffectAnimator::EffectFinish() {
  PATCHABLE(this);
  mFunc();
}

}  // namespace game
