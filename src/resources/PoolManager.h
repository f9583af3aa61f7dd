#pragma once

#include "engine/scene/Component.h"

namespace game {

// Pools of instances.
class PoolManager : public Component {
 public:
  static inline Ref<PoolManager> Instance;

  void OnCreated() override;
};

}  // namespace game
