#include "app/start/GameInstance.h"

#include "actions/movement/FlyComponent.h"
#include "app/defines/ClientConstDefine.h"
#include "camera/CameraManager.h"
#include "config/texts/TextData.h"
#include "engine/core/ValueConversion.h"
#include "engine/scene/Loop.h"
#include "features/social/chat/ChatLocalDataManager.h"
#include "features/store/StoreMoneyData.h"
#include "platform/reporting/QXUploadInfoCollector.h"
#include "session/commands/CustomMessageTransfer.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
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
  if (role && role->FlyComponent && role->moveType == GameDefine::MoveType::FLY)
    role->FlyComponent->StopFly();
}

void GameInstance::QuitGame() {
  PATCHABLE();
  constexpr int kQuestion = 2;
  IView::SetUIData("MessageBoxPanel",
                   ToValue(Make<ClientConstDefine::MessageBoxPanelData>(
                       kQuestion, TextData::GetText("UI_EXIT_01"), TextData::GetText("UI_Team_43"), Value(),
                       &GameInstance::OnOkBtn, ObjectDelegate())));
  GUIManager::Instance->CreateView("MessageBoxPanel", true);
}

void GameInstance::OnOkBtn(const Value& o) {
  PATCHABLE(o);
  QXUploadInfoCollector::Instance().UploadRoleInfo("exitServer");
  Loop::Quit();
}

}  // namespace game
