// A game scene's set-up once it is loaded, and its tear-down.

#include "app/events/RaiseEvent.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraManager.h"
#include "camera/addons/CameraPickManager.h"
#include "camera/story/StoryPlayManager.h"
#include "config/game/SceneRows.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "platform/channel/ChannelMgr.h"
#include "session/mirror/GameScene.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RoleSafeCallbackManager.h"
#include "skills/buffs/BuffComponent.h"
#include "ui/hud/HUDManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/manager/client_npcs/ClientCreateNpcManager.h"
#include "units/shared/Surroundings.h"
#include "world/checks/SceneFuncChecker.h"
#include "world/drops/DropManager.h"
#include "world/drops/ItemPickUpManager.h"
#include "world/grid/DynamicWalkableManager.h"
#include "world/grid/WalkableDataManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/modes/SwitchSceneManager.h"
#include "world/surface/DecDataManager.h"

namespace game {

// Runs from LoadingManager::CheckAsyncOperation once the scene asked for is the current one. The
// screen and the game root come first, then the part that StartFreshScene does only while
// mSceneReady is false, and last what needs the role: its buff effects, its title and the NPCs.
// Role and role data are fetched after the set-up and either may be null.
void GameSceneManager::Init() {
  PATCHABLE(this);
  ChannelMgr::Instance->InitShopInfo();
  OpenGameScreen();
  LoadGameRoot();
  if (!mSceneReady) StartFreshScene();

  RoleObject* role = UnitObjectManager::Role();
  GameSceneObj* roleData = UnitObjectManager::RoleData();
  if (role && role->BuffComponent) {
    role->BuffComponent->ShowAllBuffEffect();
    if (roleData) PlayerPrefsManager::Instance->SetQXTempAccount(roleData->QueryPropString("Account"));
  }
  if (roleData) {
    role->OnRoleTitleChange(nullptr);
    SendThinkingAnalytics();
  }
  QuestFlowNpcManager::Instance->RecoverNpcDataFromServer();
  ClientCreateNpcManager::Instance->CreateSceneClientCreateNpc(SceneId);
}

// What is put off opens when the scene is about to be seen (SceneLoaded).
void GameSceneManager::OpenGameScreen() {
  GUIManager& panels = *GUIManager::Instance;
  for (const char* name : {"LoginPanel", "ServerListPanel", "LoginRolePanel"}) panels.DestroyView(name);
  panels.AddDelayShowView("CapitalPanel");
  // By now the current scene name is the one LoadLevel was given. In the new player's scene the
  // two main panels wait with the other delayed views, and the chat, left and minimap panels are
  // not opened here at all.
  if (LoadingManager::Instance->IsNewBattleScene()) {
    for (const char* name : {"MainPanel", "MainFightPanel"}) panels.AddDelayShowView(name);
  } else {
    for (const char* name : {"MainPanel", "ChatPanel", "MainLeftPanel", "MiniMapPanel", "MainFightPanel"})
      OpenPanel(name);
  }
  for (const char* name : {"ItemPromptPanel", "FightingPanel", "JoyStickPanel"})
    panels.AddDelayShowView(name);
}

void GameSceneManager::StartFreshScene() {
  // Set before the work, so an Init that follows a failed set-up does not run these steps a second
  // time.
  mSceneReady = true;
  SendReady();
  DropManager::Instance().Init();
  ItemPickUpManager::Instance->Init();
  CameraPickManager::Clear();
  SceneFuncChecker::Instance->StartCheck();
  // A reconnect keeps the role's callbacks; any other entry starts with them reset.
  if (!mIsReconnect) RoleSafeCallbackManager::Instance->SafeReset();
  StartMode();
  if (bFirstEnterScene) {
    const GameDefine::SceneInfo* row = Row();
    // Has to follow StartMode: SwitchScene has just set this flag to true for such a row, and the
    // first scene entered takes that back.
    if (row && row->HideForceChange == 1) SwitchSceneManager::bHideForceChangeTip = false;
    ReportFirstEntry();
  } else {
    RaiseEvent("AppTrack_CollectPing");  // the timer of the samples has gone with the scene before
  }
  RequestProductDescriptions();
}

// Without a scene in the mirror nothing is switched, and mSceneModel and the camera stay as they
// were. Otherwise the mode comes from the property SceneType, and SwitchScene does the mode's own
// work before the camera starts.
void GameSceneManager::StartMode() {
  const GameScene* scene = SceneNow();
  if (!scene) return;
  auto mode = SceneMode(scene->QueryPropInt("SceneType"));
  SwitchSceneManager::SwitchScene(mode);
  mSceneModel = mode;
  // Set before the opening animation starts. It is left alone only when the scripts report that
  // the role is moving by itself.
  if (!LuaManager::Instance || !LuaManager::Instance->AutoMoving())
    CameraManager::Instance->mCameraAnimFlag = true;
  CameraManager::Instance->StartCameraInitAnimation();
}

// Called by LoadingManager::LeaveLevel while a game level is being left. Clearing mResLoaded makes
// the next LoadingGame step preload again, and the colliders are cancelled before the walkable and
// surface data are destroyed.
void GameSceneManager::UnLoad() {
  PATCHABLE(this);
  mResLoaded = false;
  mColliders.Cancel();
  WalkableDataManager::Instance().Destroy();
  DynamicWalkableManager::Instance().Clear();
  DecDataManager::Instance().Destroy();
  DropManager::Instance().UnInit();
  ItemPickUpManager::Instance->UnInit();
  ItemPickUpManager::Instance->DestroyAll();
  SceneFuncChecker::Instance->StopCheck();
  HUDManager::Instance->CleanCache();
  StoryPlayManager::Instance->PlayCGing = false;
}

}  // namespace game
