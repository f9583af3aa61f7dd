#pragma once

#include "engine/scene/Component.h"

namespace game {

// Deactivates its object two real seconds after it was shown.
class CDEffectTimer : public Component {
 public:
  void OnEnabled() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  double mEndTime = 0;
};

}  // namespace game
