/*
 * Moves the target of an aim solver among nine preset places. OnCreated finds the solver on the
 * same object and puts its target at the idle place. After that AIMIKEvent looks up a place by
 * name and moves the target there at once, without a blend. The places are local positions,
 * relative to the target's parent.
 */
#include "actions/aim/ArrowAIMIK.h"

#include "engine/scene/SceneObject.h"

namespace game {

void ArrowAIMIK::OnCreated() {
  PATCHABLE(this);
  // The solver is looked up only here, so one added to the object later is not noticed.
  Aim = GetSceneObject().Get<AimController>();
  if (Aim && Aim->target) Aim->target->SetLocalPosition(AIMIKAnimPosIdle);
}

// The name has to match exactly; an unknown one leaves the target where it was.
void ArrowAIMIK::AIMIKEvent(const std::string& place) {
  PATCHABLE(this, place);
  // The table holds pointers to the fields and not their values, so one table serves all
  // instances, and a place changed at run time counts from the next event on.
  static constexpr std::pair<std::string_view, Vector3 ArrowAIMIK::*> kPlaces[] = {
      {"Idle", &ArrowAIMIK::AIMIKAnimPosIdle},
      {"AtkForward", &ArrowAIMIK::AIMIKAnimPosAtkForward},
      {"AtkRightFront", &ArrowAIMIK::AIMIKAnimPosAtkRightFront},
      {"PosAtkRightward", &ArrowAIMIK::AIMIKAnimPosAtkRightward},  // as the clips spell it
      {"AtkRightRear", &ArrowAIMIK::AIMIKAnimPosAtkRightRear},
      {"AtkBackward", &ArrowAIMIK::AIMIKAnimPosAtkBackward},
      {"AtkLeftRear", &ArrowAIMIK::AIMIKAnimPosAtkLeftRear},
      {"AtkLeftward", &ArrowAIMIK::AIMIKAnimPosAtkLeftward},
      {"AtkLeftFront", &ArrowAIMIK::AIMIKAnimPosAtkLeftFront},
  };
  // A model without a solver, or a solver without a target, ignores the event.
  if (!Aim || !Aim->target) return;
  for (const auto& [name, position] : kPlaces)
    if (name == place) Aim->target->SetLocalPosition(this->*position);
}

}  // namespace game
