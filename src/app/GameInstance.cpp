/*
 * Handles the ends of a session: resetting what the game remembers of it, ending the role's
 * flight, and asking before the program quits. Quitting takes two steps, as QuitGame only opens a
 * message box and OnOkBtn, its callback, does the rest.
 */
#include "app/GameInstance.h"

#include "actions/FlyComponent.h"
#include "app/ClientConstDefine.h"
#include "camera/CameraManager.h"
#include "config/TextData.h"
#include "engine/core/ValueConversion.h"
#include "engine/scene/Loop.h"
#include "features/social/ChatLocalDataManager.h"
#include "features/store/StoreMoneyData.h"
#include "platform/QXUploadInfoCollector.h"
#include "session/CustomMessageTransfer.h"
#include "ui/GUIManager.h"
#include "ui/IView.h"
#include "units/GameObjectLayerManager.h"
#include "units/RoleObject.h"
#include "units/UnitObjectManager.h"
#include "world/GameSceneManager.h"

namespace game {

// Works through the managers' instances, so these must still exist when it is called.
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
  // Both are needed: a role may own the component while moving in another way, and is then left
  // alone.
  if (role && role->FlyComponent() && role->moveType == GameDefine::MoveType::FLY)
    role->FlyComponent()->StopFly();
}

void GameInstance::QuitGame() {
  PATCHABLE();
  constexpr int kQuestion = 2;
  // The box's data is stored under the panel's name before the view is created, so that it is in
  // place when the panel opens.
  IView::SetUIData("MessageBoxPanel",
                   ToValue(Make<ClientConstDefine::MessageBoxPanelData>(
                       kQuestion, TextData::GetText("UI_EXIT_01"), TextData::GetText("UI_Team_43"), Value(),
                       &GameInstance::OnOkBtn, ObjectDelegate())));
  GUIManager::Instance->CreateView("MessageBoxPanel", true);
}

void GameInstance::OnOkBtn(const Value& o) {
  PATCHABLE(o);
  // Reported before the loop is told to quit.
  QXUploadInfoCollector::Instance().UploadRoleInfo("exitServer");
  Loop::Quit();
}

}  // namespace game
