#pragma once

#include "actions/states/IFSMState.h"
#include "engine/scene/Component.h"

namespace game {

// What a unit is doing, in the game's terms. The behaviours on the animator's states keep it up to date; any
// state may follow any other.
class FSMComponent : public Component {
 public:
  Ref<IUnitObject> UnitObject;
  Own<IFSMState> mState;

  void Init();
  void EnterState(const std::string& name);  // an unknown name leaves it without a state
  bool InState(const std::string& name) const;
  std::optional<std::string> GetCurrentState() const;
  bool InSkillMovingState() const;
  bool InNotFightingState() const;
  HIDDEN bool IsIdleOrRunning() const;
  void OnUpdate();
  void Clear();
};

}  // namespace game
