#pragma once

#include "actions/states/IFSMState.h"

namespace game {

// Named here rather than by FSMStates.def: scripts only get the classes that a header itself declares.
#define STATE(kind)                               \
  class kind : public IFSMState {                 \
   public:                                        \
    void EnterState(Animator* animator) override; \
    void ExitState() override;                    \
    void Excute() override;                       \
    void Destroy() override;                      \
  }
STATE(FSMStateIdle);
STATE(FSMStateRun);
STATE(FSMStateAct);
STATE(FSMStateCS);
STATE(FSMStateAttack);
STATE(FSMStateSkill);
STATE(FSMStateHurt);
STATE(FSMStateBuff);
#undef STATE

class UNPATCHABLE FSMStateJump : public IFSMState {
 public:
  void EnterState(Animator* animator) override;
};

}  // namespace game
