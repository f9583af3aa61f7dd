/*
 * Lets scripts play a unit's animations and ask about its state by passing each call on to the
 * animator component. Without that component the plays do nothing and the state tests answer
 * false.
 */
#include "actions/animator/AnimatorComponent.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

bool IUnitObject::LuaAnimatorComponentNull() const {
  PATCHABLE(this);
  return !AnimatorComponent;
}

void IUnitObject::LuaPlayEndGather() {
  PATCHABLE(this);
  if (AnimatorComponent) AnimatorComponent->PlayEndGather();
}

void IUnitObject::LuaPlaySocialAction(const std::string& action) {
  PATCHABLE(this, action);
  if (AnimatorComponent) AnimatorComponent->PlaySocialAction(action);
}

void IUnitObject::LuaForcePlayAction(const std::string& action) {
  PATCHABLE(this, action);
  ForceAction(*this, action);
}

void IUnitObject::LuaMoveStateIdle() {
  PATCHABLE(this);
  if (AnimatorComponent) AnimatorComponent->MoveStateIdle();
}

// The list included below expands this once for each entry, so a name added there must also be a
// test on the animator component.
#define STATE_TEST(test)                                   \
  bool IUnitObject::Lua##test() const {                    \
    PATCHABLE(this);                                       \
    return AnimatorComponent && AnimatorComponent->test(); \
  }
#include "units/base/IUnitObjectStates.def"

}  // namespace game
