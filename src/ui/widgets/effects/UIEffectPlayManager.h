#pragma once

#include "engine/scene/Component.h"

namespace game {

// Effects that play inside panels.
class UIEffectPlayManager : public Component {
 public:
  static inline Ref<UIEffectPlayManager> Instance;

  void OnCreated() override;
};

}  // namespace game
