#pragma once

#include "actions/states/IFSMState.h"

namespace game {

#define STATE(kind, name)                         \
  class kind : public IFSMState {                 \
   public:                                        \
    void EnterState(Animator* animator) override; \
    void ExitState() override;                    \
    void Excute() override;                       \
    void Destroy() override;                      \
  };
#define FIXED_STATE(kind, name)                   \
  class UNPATCHABLE kind : public IFSMState {     \
   public:                                        \
    void EnterState(Animator* animator) override; \
  };
#include "actions/states/FSMStates.def"

}  // namespace game
