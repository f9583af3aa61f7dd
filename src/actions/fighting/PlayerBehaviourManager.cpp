#include "actions/fighting/PlayerBehaviourManager.h"

#include "actions/Surroundings.h"
#include "actions/fighting/AutoFightComponent.h"
#include "app/events/ClientEventDefine.h"
#include "units/kinds/RoleObject.h"

namespace game {

PlayerBehaviourManager& PlayerBehaviourManager::Instance() {
  PATCHABLE();
  if (!mInstance) mInstance = Make<PlayerBehaviourManager>();
  return *mInstance;
}

void PlayerBehaviourManager::SetAction(ActionBehaviour ab) {
  PATCHABLE(this, ab);
  if (std::exchange(mCurrAction, ab) == ab) return;
  if (ab == ActionBehaviour::AUTO_FIGHT || ab == ActionBehaviour::BASE_AERE)
    return Surroundings::Raise(ClientEventDefine::CancelAutoPath);
  RoleObject* role = Surroundings::OwnRole();
  if (!role) return;
  if (role->AutoFightComponent && role->AutoFightComponent->AutoFight())
    role->AutoFightComponent->SetAutoFight(false);
  if (ab != ActionBehaviour::TEAM_FOLLOW && role->CaptainID() >= 1)
    Surroundings::Raise(ClientEventDefine::CancelTeamFollow);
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
