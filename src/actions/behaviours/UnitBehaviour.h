#pragma once

#include "actions/states/Locomotion.h"
#include "engine/animation/Animator.h"

namespace game {

class AnimatorComponent;
class IUnitObject;

// The base of the state behaviours through which a unit's animation drives its logic. Each step does nothing
// when the unit, or the component that it takes, is missing.
class UnitBehaviour : public StateBehaviour {
 public:
  Ref<IUnitObject> UnitObject;

 protected:
  OPEN_TO_SCRIPTS;

  // Afresh on each entry: a pooled model changes its unit.
  HIDDEN void FindUnit(Animator& animator);
  HIDDEN Ref<AnimatorComponent> Driver() const;
  HIDDEN bool IsOwnRole() const;
  HIDDEN bool IsOtherPlayer() const;
  HIDDEN bool IsNoNpc() const;

  HIDDEN void EnterLogicState(const std::string& state);
  HIDDEN void ClearFlags(Animator& animator, Locomotion::Flags flags);  // an NPC keeps them
  HIDDEN void DropQueuedShot();
  // All of these, for a state that breaks off whatever the unit was about to do.
  HIDDEN void TakeOver(Animator& animator, const std::string& state);

  HIDDEN void EndOwnRun();        // or the own role would slide on in its new pose; a push goes on
  HIDDEN void ResetRemoteStep();  // of the own role
  HIDDEN void ResetHeadPoint();
  // The lock-on marker of another player or an NPC, and its place at rest.
  HIDDEN void FindMarker(Ref<SceneObject>& marker, Vector3& offset) const;
  // How much faster than its base speed the unit is, by two of its properties, which a class always gives the
  // same. Nothing for an NPC with another script than these.
  HIDDEN std::optional<float> SpeedRatio(const std::string& base, const std::string& bonus,
                                         std::initializer_list<std::string_view> scripts);

 private:
  HIDDEN float mSpeedRatio = 1;
  HIDDEN std::optional<uint64_t> mSpeedEdition;  // of the unit's properties when that was computed
};

}  // namespace game
