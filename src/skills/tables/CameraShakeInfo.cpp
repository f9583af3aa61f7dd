/*
 * Passes a row's numbers to the camera shaker, and does nothing while there is no shaker instance.
 */
#include "skills/tables/CameraShakeInfo.h"

#include "engine/cutscene/CameraShaker.h"

namespace game {

void CameraShakeInfo::Play() const {
  if (!CameraShaker::Instance) return;
  CameraShaker::Instance->Shake(mNumofShakes, mShakeAmount, mRotationAmount, mDistance, mSpeed, mDecay,
                                mGuiShakeModifier, mMultiplyByTimeScale, {}, mPingpong);
}

}  // namespace game
