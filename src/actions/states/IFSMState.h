#pragma once

#include "actions/states/Locomotion.h"
#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

class IUnitObject;

// A logic state of a unit. All that one does is to take back, on entry, the requests for other animations.
class IFSMState : public Object {
 public:
  Ref<IUnitObject> UnitObject;
  Nullable<std::string> FSMSTATE;  // one of FSMDefine
  Ref<Animator> mAnimator;

  static Own<IFSMState> CreateIFSMState(const std::string& name);  // null for an unknown name

  virtual void EnterState(Animator* animator);
  virtual void ExitState();  // the machine never calls it
  virtual void Excute();     // each frame
  virtual void Destroy();

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void ClearFlags(Locomotion::Flags flags);  // of any unit but an NPC
};

}  // namespace game
