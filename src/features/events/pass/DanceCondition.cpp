/*
 * Reads a place from text: "1,2,3;5" gives the position 1,2,3 and the radius 5. Without the second
 * part the radius stays 0.
 */
#include "features/events/pass/DanceCondition.h"

#include "app/tools/DelimitedText.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"

namespace game {

DanceCondition::DanceCondition(const std::string& condition) {
  std::vector<std::string_view> parts = Split(condition, ';');
  mPosition = ReadDelimited<Vector3>(parts[0], ",");
  if (parts.size() > 1) mRadius = ParseNumber<float>(parts[1]);
  // Each new condition takes the place of the former one here.
  currentCondition = Own<DanceCondition>(this);
  PATCHABLE_CONSTRUCTOR(this, condition);
}

}  // namespace game
