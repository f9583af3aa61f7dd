/*
 * Takes the running game down and loads the "ReBoot" scene without ending the process. It first
 * breaks the connection and stops the heartbeat, then empties caches, units, views, the scene and
 * the pools, and finally resets the session's flags. Of the global settings only LoginStr is
 * emptied here; the others keep their values.
 */
#include "app/GameInstance.h"
#include "app/GameTools.h"
#include "app/GlobalData.h"
#include "audio/GameSoundManager.h"
#include "camera/CameraManager.h"
#include "engine/scene/Scenes.h"
#include "platform/LoginSceneManager.h"
#include "resources/CacheManager.h"
#include "resources/DynamicTextureLoaderManager.h"
#include "resources/PoolManager.h"
#include "session/GameCommand.h"
#include "session/NetManager.h"
#include "session/TimeSyncManager.h"
#include "ui/GUIManager.h"
#include "ui/HUDManager.h"
#include "ui/UGUIImageLoader.h"
#include "units/UnitObjectManager.h"
#include "world/GameSceneManager.h"
#include "world/NavMeshDataManager.h"

namespace game {

void GameTools::ReStart() {
  PATCHABLE();
  constexpr uint16_t kPanelOfTheOldGame = 3052;
  GlobalData::LoginStr.clear();
  GUIManager::Instance->DestroyView(kPanelOfTheOldGame);
  NetManager::Instance->SelfBreakNet();
  TimeSyncManager::Instance->SetSendSysnHeart(false);
  CameraManager::Instance->SetIsCameraAnimation(false);
  GameSoundManager::Instance->UpdateMuteAudio = false;
  LoginSceneManager::openRoleLogin = false;

  UGUIImageLoader::UnLoad();
  HUDManager::Instance->CleanCache();
  HUDManager::Instance->DestroyAllLabels();
  DynamicTextureLoaderManager::Clear();
  GameCommand::Clear();
  NavMeshDataManager::Instance->SetApplyGravity(false);
  UnitObjectManager::Instance->ClearAllUnit();
  GUIManager::Instance->ClearDelayShowViews();
  GUIManager::Instance->DestroyAllView();
  GameSceneManager::Instance->Clear();
  // Pools and cache come after the units and views, so whatever those give back while being torn
  // down goes too.
  PoolManager::Instance->ClearAll();
  CacheManager::Instance->Clear();

  // Needs the camera and scene managers, so it runs before the next scene is loaded.
  GameInstance::ResetGame();
  Scenes::Load("ReBoot");
}

}  // namespace game
