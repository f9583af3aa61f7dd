/*
 * Turns the fighting units found around mPos toward that point, where the base measures from the
 * sender.
 */
#include "skills/steps/shared/ImpactStep.h"

#include "units/base/IUnitObject.h"

namespace game {

void ImpactStep::Hurt(int step, int damage, int rangeId, int effectId) {
  PATCHABLE(this, step, damage, rangeId, effectId);
  if (!CheckTarget(mPos, rangeId)) return;
  for (const Ref<IUnitObject>& unit : Units(mTargets))
    if (unit && unit->FightComponent) unit->Turn2Target(mPos);
}

}  // namespace game
