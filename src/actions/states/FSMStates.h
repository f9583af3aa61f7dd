#pragma once

#include "actions/states/IFSMState.h"

namespace game {

#define MARKED_STATE(mark, kind)                  \
  class mark kind : public IFSMState {            \
   public:                                        \
    void EnterState(Animator* animator) override; \
    void ExitState() override;                    \
    void Excute() override;                       \
    void Destroy() override;                      \
  };
#define STATE(kind, name) MARKED_STATE(, kind)
#define FIXED_STATE(kind, name) MARKED_STATE(UNPATCHABLE, kind)
#include "actions/states/FSMStates.def"
#undef MARKED_STATE

}  // namespace game
