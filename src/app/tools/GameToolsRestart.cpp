/*
 * Takes the running game down and loads the scene "ReBoot" to begin anew. Login text, connection
 * and heartbeat are dealt with first, then images, labels, commands, units and views are cleared,
 * and pools and caches follow once these are gone. The game state is reset just before the scene
 * change.
 */
#include "app/settings/GlobalData.h"
#include "app/start/GameInstance.h"
#include "app/tools/GameTools.h"
#include "audio/GameSoundManager.h"
#include "camera/CameraManager.h"
#include "engine/scene/Scenes.h"
#include "platform/login/LoginSceneManager.h"
#include "resources/CacheManager.h"
#include "resources/PoolManager.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "session/connection/NetManager.h"
#include "ui/hud/HUDManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/widgets/images/DynamicTextureLoaderManager.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

// The managers are used through Instance without a test, so this may run only while all of them
// exist.
void GameTools::ReStart() {
  PATCHABLE();
  constexpr uint16_t kItemPromptPanel = 3052;
  GlobalData::LoginStr = "";
  GUIManager::Instance->DestroyView(kItemPromptPanel);
  NetManager::Instance->SelfBreakNet();
  TimeSyncManager::Instance->SetSendSysnHeart(false);
  CameraManager::Instance->EndAnimCamera();
  GameSoundManager::Instance->UpdateMuteAudio = false;
  LoginSceneManager::openRoleLogin = false;

  UGUIImageLoader::UnLoad();
  HUDManager::Instance->CleanCache();
  HUDManager::Instance->DestroyAllLabels();
  DynamicTextureLoaderManager::Clear();
  GameCommand::Clear();
  NavMeshDataManager::Instance->SetApplyGravity(false);
  UnitObjectManager::Instance->ClearAllUnit();
  // Delayed views are dropped along with the open ones, so both lists are dealt with before the
  // pools are emptied.
  GUIManager::Instance->ClearDelayShowViews();
  GUIManager::Instance->DestroyAllView();
  GameSceneManager::Instance->Clear();
  PoolManager::Instance->ClearAll();
  CacheManager::Instance->Clear();

  GameInstance::ResetGame();
  LoadingManager::Instance->GiveUp();  // its level would take the place of this scene
  Scenes::Load("ReBoot");
}

}  // namespace game
