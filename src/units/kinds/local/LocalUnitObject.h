#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

// An NPC that the client makes by itself. It has a mirrored object of its own, into which its maker writes
// the few properties that an NPC needs.
class LocalUnitObject : public NpcObject {
 public:
  LocalUnitObject();

  void CreateObject() override;
  void FreeHUD() override;
  void DestroyObject() override;
  void MoveState(bool move) override;
  void SetCanMove();  // forbids it to move
  void SetMoveSpeed(float moveSpeed);
};

}  // namespace game
