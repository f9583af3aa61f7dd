/*
 * Tests whether a distance falls in a band and draws the dog's pause, action and text at random.
 */
#include "features/dungeons/treasure/TreasureRows.h"
#include "engine/core/math/Random.h"

namespace game {

bool TreasureDogActionData::CheckIsInDistance(float distance) const {
  PATCHABLE(this, distance);
  return DistanceMin <= distance && distance <= DistanceMax;
}

float TreasureDogActionData::GetRandomCd() const {
  PATCHABLE(this);
  // Drawn anew on each call, so a caller that needs a steady pause must keep the result.
  return Random::Range(CDMin, CDMax);
}

int TreasureDogActionData::GetActionId() const {
  PATCHABLE(this);
  return Action.empty() ? 0 : Random::OneOf(Action);
}

int TreasureDogActionData::GetTextId() const {
  PATCHABLE(this);
  return Text.empty() ? 0 : Random::OneOf(Text);
}

}  // namespace game
