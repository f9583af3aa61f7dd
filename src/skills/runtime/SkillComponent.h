#pragma once

#include "engine/scene/Component.h"

namespace game {

class IUnitObject;

// Plays a unit's skills.
class SkillComponent : public Component {
 public:
  Ref<IUnitObject> UnitObject;

  void Init();
  void Clear();
  void OnUpdate();
  void OnSkillMovementCompleteCallback();
};

}  // namespace game
