#pragma once

#include "app/tools/GameTools.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/effects/UIEffectManager.h"

namespace game {

// Shows the first `count` of the children "1", "2"...
inline void ShowMarks(Transform& marks, int count, int all) {
  for (int number = 1; number <= all; ++number)
    Activate(marks.FindChild(std::to_string(number)), number <= count);
}

// As Activate, by the step that scripts may replace.
inline void SwitchOn(const ScenePart& part, bool active) {
  GameTools::SetActiveBetter(part.Object(), active);
}

// Takes an effect out of a map and gives it back to the pool; false when there was no entry.
bool DropEffect(auto& effects, auto key) {
  auto entry = effects.extract(key);
  if (entry) UIEffectManager::GiveBack(entry.mapped());
  return bool(entry);
}

}  // namespace game
