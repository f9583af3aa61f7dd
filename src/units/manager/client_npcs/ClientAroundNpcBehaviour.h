#pragma once

#include "engine/scene/Component.h"

namespace game {

// Takes its object round a point. Scripts put it on an NPC.
class ClientAroundNpcBehaviour : public Component {
 public:
  float AroundSpeed = 0;  // degrees a second
  Vector3 Pos{0};
  bool mAround = true;

  void OnStartAround();
  void OnStopAround();
  void OnFrame() override;
  void CheckAroundNpc();
};

}  // namespace game
