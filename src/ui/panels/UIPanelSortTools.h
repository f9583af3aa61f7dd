#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace game {

// Draws the renderers below it just over their panel, as that lies when the component starts.
class UIPanelSortTools : public Component {
 public:
  std::string PanelName;
  float mMaxY = 0;
  float mMinY = 0;

  void OnFirstFrame() override;
  void InitEffectSort();
  void ByPanelNameGetY();
  void EffectShow();  // does nothing
};

}  // namespace game
