#pragma once

#include "engine/scene/Component.h"

namespace game {

// Hides an effect once it has been seen for a while.
class NcVisible : public Component {
 public:
  float mDelayTime = 0;
  bool mPoolShow = true;  // a pooled effect is shown again when it is reset
  float mIndex = 0;       // the seconds so far
  float mScale = 1;       // how fast they count

  void ResetInvoke(float delay);
  void DelayFunc();  // hides it

  void OnEnabled() override;
  void OnFrame() override;
};

}  // namespace game
