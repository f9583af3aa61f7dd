#pragma once

#include "engine/animation/AimSolver.h"

namespace game {

// On an archer's model: the clips move the point that it aims at to one of nine places around it.
class ArrowAIMIK : public Component {
 public:
  static constexpr Vector3 kAhead{0, 1.352f, 1.275f};

  Ref<AimController> Aim;
  Vector3 AIMIKAnimPosIdle = kAhead;
  Vector3 AIMIKAnimPosAtkForward = kAhead;
  Vector3 AIMIKAnimPosAtkRightFront = kAhead;
  Vector3 AIMIKAnimPosAtkRightward = kAhead;
  Vector3 AIMIKAnimPosAtkRightRear = kAhead;
  Vector3 AIMIKAnimPosAtkBackward = kAhead;
  Vector3 AIMIKAnimPosAtkLeftRear = kAhead;
  Vector3 AIMIKAnimPosAtkLeftward = kAhead;
  Vector3 AIMIKAnimPosAtkLeftFront = kAhead;

  void OnCreated() override;
  void AIMIKEvent(const std::string& place);
};

}  // namespace game
