/*
 * Puts the state of a run back to its beginning, ends a role's flight and leads the player out of
 * the app. The reset goes through flags and managers that outlive a run, so new state of that kind
 * has to be cleared there too. Quitting takes two steps: QuitGame only asks, and OnOkBtn, handed
 * over as the callback, does the leaving.
 */
#include "app/start/GameInstance.h"

#include "actions/movement/FlyComponent.h"
#include "camera/CameraManager.h"
#include "config/texts/TextData.h"
#include "engine/core/ValueConversion.h"
#include "engine/scene/Loop.h"
#include "features/social/chat/ChatLocalDataManager.h"
#include "features/store/StoreMoneyData.h"
#include "platform/reporting/QXUploadInfoCollector.h"
#include "session/commands/CustomMessageTransfer.h"
#include "ui/panels/PanelSteps.h"
#include "units/base/GameObjectLayerManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {

void GameInstance::ResetGame() {
  PATCHABLE();
  mFirstInGame = true;
  mFirstCreateRole = false;
  ChatLocalDataManager::Instance().Clear();
  CameraManager::Instance->m_FirstIntoScene = true;
  StoreMoneyData::ClearTablePlayData();
  GameObjectLayerManager::ResetIt();
  GameSceneManager::Instance->GatherRoleLogoutData();
  QXUploadInfoCollector::Instance().Clear();
  CustomMessageTransfer::Instance->Clear();
}

void GameInstance::ClearRoleStatus() {
  PATCHABLE();
  RoleObject* role = UnitObjectManager::Role();
  // There may be no role, or one without the component, and only a role that is moving by flight
  // is stopped.
  if (role && role->FlyComponent && role->moveType == GameDefine::MoveType::FLY)
    role->FlyComponent->StopFly();
}

void GameInstance::QuitGame() {
  PATCHABLE();
  AskPlayer(TextData::GetText("UI_EXIT_01"), TextData::GetText("UI_Team_43"), &GameInstance::OnOkBtn);
}

void GameInstance::OnOkBtn(const Value& o) {
  PATCHABLE(o);
  // Reported before Quit, while the app is still running.
  QXUploadInfoCollector::Instance().UploadRoleInfo("exitServer");
  Loop::Quit();
}

}  // namespace game
