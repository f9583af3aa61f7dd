/*
 * Holds the one behaviour the own role is in and, on a change, stops what clashes with it.
 * AUTO_FIGHT and BASE_AERE cancel only the auto path; the others, NONE included, switch auto fight
 * off and, except for TEAM_FOLLOW, end the following of a captain.
 */
#include "actions/fighting/PlayerBehaviourManager.h"

#include "actions/fighting/AutoFightComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

PlayerBehaviourManager& PlayerBehaviourManager::Instance() {
  PATCHABLE();
  if (!mInstance) mInstance = Make<PlayerBehaviourManager>();
  return *mInstance;
}

void PlayerBehaviourManager::SetAction(ActionBehaviour ab) {
  PATCHABLE(this, ab);
  // The new action is stored before anything is raised, so a handler that sets the same one again
  // returns here.
  if (std::exchange(mCurrAction, ab) == ab) return;
  if (ab == ActionBehaviour::AUTO_FIGHT || ab == ActionBehaviour::BASE_AERE)
    return RaiseEvent(ClientEventDefine::CancelAutoPath);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  if (role->AutoFightComponent && role->AutoFightComponent->AutoFight())
    role->AutoFightComponent->SetAutoFight(false);
  if (ab != ActionBehaviour::TEAM_FOLLOW && role->CaptainID() >= 1)
    RaiseEvent(ClientEventDefine::CancelTeamFollow);
}

ActionBehaviour PlayerBehaviourManager::GetAction() const {
  PATCHABLE(this);
  return mCurrAction;
}

void PlayerBehaviourManager::Reset() {
  PATCHABLE(this);
  mCurrAction = ActionBehaviour::NONE;
}

}  // namespace game
