/*
 * Packs the unit's separate pose and movement states into one bit mask, so callers can test
 * several with one AND.
 */
#include "units/base/IUnitObject.h"

namespace game {

int IUnitObject::Occupations() const {
  return mIsCarryState * Carries | mEmbrace * Embraces | mBeEmbrace * IsHeld | mSitDownState * Sits |
         IsClimbing() * Climbs | (isHandStand != 0) * OnHands | mIsCarrier * Drives |
         (moveType == MoveType::HANG) * Hangs | (moveType == MoveType::FLY) * Flies;
}

}  // namespace game
