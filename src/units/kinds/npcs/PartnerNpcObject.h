/*
 * Declares the partner's overrides of the NPC life cycle and its property handlers, with the fight
 * helpers kept private.
 */
#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

// A companion who fights beside a player.
class PartnerNpcObject : public NpcObject {
 public:
  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void MoveState(bool move) override;
  void OnDestroyed() override;
  void SetTargetLookAtRole();
  void CheckRolePartner();
  void OnLogicStateChange(const std::string& propName);
  void OnHudChangeSelf(const std::string& propName);

 private:
  OPEN_TO_SCRIPTS;

  // Reads LogicState afresh, so no flag can fall out of date.
  HIDDEN bool IsFighting() const;
  HIDDEN void PlayBattleCry();
};

}  // namespace game
