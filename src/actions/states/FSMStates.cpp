#include "actions/states/FSMStates.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "skills/runtime/SkillComponent.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

bool CanRun(const Ref<IUnitObject>& unit) {
  return unit && !unit->AsNpc() && unit->AnimatorComponent &&
         unit->AnimatorComponent->HasState(AnimatorComponent::kBodyLayer, ActionDefine::Action_Run);
}

// False for a unit without skills.
bool EndSkillMovement(const Ref<IUnitObject>& unit) {
  if (!unit || !unit->SkillComponent) return false;
  unit->SkillComponent->OnSkillMovementCompleteCallback();
  return true;
}

}  // namespace

// Each state has these operations of its own, so that a script can replace them for that state alone.
#define AS_THE_BASE(kind, operation) \
  void kind::operation() {           \
    PATCHABLE(this);                 \
    IFSMState::operation();          \
  }
#define STATE(kind, name) AS_THE_BASE(kind, ExitState) AS_THE_BASE(kind, Excute) AS_THE_BASE(kind, Destroy)
#define FIXED_STATE(kind, name)
#include "actions/states/FSMStates.def"
#undef AS_THE_BASE

// The flags that each state clears on entry.
#define ENTRY(kind, flags)                    \
  void kind::EnterState(Animator* animator) { \
    PATCHABLE(this, animator);                \
    IFSMState::EnterState(animator);          \
    ClearFlags(flags);                        \
  }
ENTRY(FSMStateIdle, Locomotion::kAll)
ENTRY(FSMStateRun, Locomotion::kAll & ~Locomotion::kRuns)
ENTRY(FSMStateAct, 0)
ENTRY(FSMStateCS, !mAnimator || !CanRun(UnitObject) ? 0 : Locomotion::kAll & ~Locomotion::kCS)
ENTRY(FSMStateAttack, Locomotion::kAll)
ENTRY(FSMStateSkill, Locomotion::kAll)
ENTRY(FSMStateHurt, EndSkillMovement(UnitObject) ? Locomotion::kAll : 0)
ENTRY(FSMStateBuff, Locomotion::kAll)
#undef ENTRY

void FSMStateJump::EnterState(Animator* animator) {
  IFSMState::EnterState(animator);
  ClearFlags(Locomotion::kAll & ~Locomotion::kCS);
}

}  // namespace game
