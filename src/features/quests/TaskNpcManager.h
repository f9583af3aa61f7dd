#pragma once

#include "engine/scene/Component.h"

namespace game {

class IUnitObject;

// Quest marks over the NPCs.
class TaskNpcManager : public Component {
 public:
  static inline Ref<TaskNpcManager> Instance;

  void OnCreated() override;

  void OnUpdate();
  void UpdateTaskNpc(IUnitObject* unit);
};

}  // namespace game
