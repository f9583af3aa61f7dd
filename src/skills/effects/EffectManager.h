#pragma once

#include "engine/scene/Component.h"

namespace game {

// Advances the running skill steps and effects.
class EffectManager : public Component {
 public:
  static inline Ref<EffectManager> Instance;

  void OnCreated() override;

  void OnUpdate();
};

}  // namespace game
