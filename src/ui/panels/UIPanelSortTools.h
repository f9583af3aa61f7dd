#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace game {

class IView;

// Draws the renderers below it just over their panel, wherever that lies.
class UIPanelSortTools : public Component {
 public:
  std::string PanelName;
  float mMaxY = 0;
  float mMinY = 0;

  void OnFirstFrame() override;
  void OnFrame() override;
  void InitEffectSort();
  void ByPanelNameGetY();
  void EffectShow();  // does nothing

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Sort(int raised);

  HIDDEN Ref<IView> mPanel;
  HIDDEN int mPanelOrder = 0;
};

}  // namespace game
