#pragma once

#include "engine/animation/AimSolver.h"

namespace game {

class IUnitObject;

// The classes that drive an aim solver.
class IKScript {
 public:
  // On an archer's model: leads the solver smoothly after a target, and turns the own role when the aim
  // leaves the cone before it.
  class ArrowAimController : public Component {
   public:
    Ref<AimSolver> ik;
    float weight = 1;       // of the solver, while there is a target
    Ref<Transform> target;  // none lets the aim fade
    float targetSwitchSmoothTime = 0.3f, weightSmoothTime = 0.3f;
    bool smoothTurnTowardsTarget = true;
    float maxRadiansDelta = 3, maxMagnitudeDelta = 3, slerpSpeed = 3;  // of that turn, each a second
    Vector3 pivotOffsetFromRoot{0, 1, 0};
    float minDistance = 1;
    Vector3 offset{0};        // from the target
    float maxRootAngle = 45;  // of the cone, to each side
    bool useAnimatedAimDirection = false;
    Vector3 animatedAimDirection{0, 0, 1};

    Ref<Transform> lastTarget;
    float switchWeight = 0, switchWeightV = 0;  // the blend to a new target, and its speed
    float weightV = 0;
    Vector3 lastPosition{0};  // from which that blend goes
    Vector3 dir{0};           // from the pivot to the aim point
    bool lastSmoothTowardsTarget = false;
    Ref<IUnitObject> UnitObject;

    READABLE Vector3 pivot() const;

    void OnFirstFrame() override;
    void OnAfterFrame() override;

   private:
    OPEN_TO_SCRIPTS;

    HIDDEN void NoticeNewTarget();
    HIDDEN void TurnSmoothly(float seconds);
    HIDDEN void TurnRole();
  };
};

}  // namespace game
