#pragma once

#include "engine/scene/Component.h"

namespace game {

// Quest marks over the NPCs.
class TaskNpcManager : public Component {
 public:
  static inline Ref<TaskNpcManager> Instance;

  void OnCreated() override;

  void OnUpdate();
};

}  // namespace game
