/*
 * Takes the client into the scene that the server announces. on_entry_scene first clears what the
 * last connection or scene left behind, then either resumes the level that is already loaded
 * through Reconnect, or sets up another through EnterFreshScene. The choice rests on SceneId,
 * which keeps the former scene's id until EnterFreshScene overwrites it, and which Clear sets to
 * 0. Row looks up the table row by SceneId, so that field must be set before the row's distances,
 * names and music are read.
 */
#include "world/loading/GameSceneManager.h"

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "audio/WwiseAudioManager.h"
#include "config/game/GameData.h"
#include "config/game/SceneRows.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "net/receiving/GameReceiver.h"
#include "net/sending/GameSender.h"
#include "platform/channel/ChannelMgr.h"
#include "session/commands/GameCommand.h"
#include "session/connection/NetManager.h"
#include "session/mirror/GameScene.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/effects/UIEffectPlayManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/checks/PlayerClimbingTreeData.h"
#include "world/loading/LoadingManager.h"
#include "world/loading/SceneDefine.h"

namespace game {

void GameSceneManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void GameSceneManager::OnDestroyed() {
  PATCHABLE(this);
  Clear();
}

bool GameSceneManager::SceneReady() const {
  PATCHABLE(this);
  return mSceneReady;
}

SceneMode GameSceneManager::SceneModel() const {
  PATCHABLE(this);
  return mSceneModel;
}

int GameSceneManager::GetSceneType() const {
  PATCHABLE(this);
  return int(mSceneModel);
}

bool GameSceneManager::FirstEnterScene() const {
  PATCHABLE(this);
  return bFirstEnterScene;
}

void GameSceneManager::SetFirstEnterScene(bool value) {
  PATCHABLE(this, value);
  bFirstEnterScene = value;
}

// Both handlers are bound to this object, and UnregisterCallback takes back the same two events. A
// new event needs a line in each method.
void GameSceneManager::RegisterCallback(GameReceiver* iRecv) {
  PATCHABLE(this, iRecv);
  if (!iRecv) return;
  iRecv->RegisterCallBack(SocketEvent::E_ON_ENTRY_SCENE, {this, &GameSceneManager::on_entry_scene});
  iRecv->RegisterCallBack(SocketEvent::E_ON_EXIT_SCENE, {this, &GameSceneManager::on_exit_scene});
}

void GameSceneManager::UnregisterCallback(GameReceiver* iRecv) {
  PATCHABLE(this, iRecv);
  if (!iRecv) return;
  iRecv->RemoveCallBack(SocketEvent::E_ON_ENTRY_SCENE);
  iRecv->RemoveCallBack(SocketEvent::E_ON_EXIT_SCENE);
}

void GameSceneManager::on_entry_scene(const VarList& args) {
  PATCHABLE(this, args);
  constexpr int kFloatingButtonPlace = 3;
  LogManager::Log("==========on_entry_scene Begin==========");
  ChannelMgr::Instance->ShowFloat(false, kFloatingButtonPlace);
  PlayerClimbingTreeData::mShowClimbHandle = false;
  GUIManager::Instance->DestroyView("LoginRolePanel");
  // Taken before the event, so that the entry stops just when the connection was lost during
  // EntryScene. An entry that began without a connection goes on.
  bool wasConnected = NetManager::Instance->IsConnected();
  RaiseEvent("EntryScene");
  if (wasConnected && !NetManager::Instance->IsConnected()) return;  // a listener has left the game

  Ref<GameScene> scene = SceneNow();
  NetManager::Instance->SetBeatDuration(0);
  int sceneId = scene->QueryPropInt("ID");
  GlobalData::IsDIYOpen = sceneId == GameTools::IntParse(GameData::GetGameData("DIYSceneID"));
  QuestFlowNpcManager::Instance->CheckSceneFlowNpcClear(sceneId);

  // The role and wasHere must be settled before ClearAllUnit below, because they depend on the
  // units of the former scene. If SceneId is 12 and 12 is announced again, the entry is a
  // reconnection, unless the role is missing or a level is still loading.
  RoleObject* role = UnitObjectManager::Role();
  // Without its role the scene has not been entered yet, and is set up anew.
  bool wasHere = role && sceneId == SceneId && !LoadingManager::Instance->IsLoading();
  if (role) role->EndEveryLock();
  UnitObjectManager::Instance->ClearAllUnit();
  UIEffectPlayManager::Instance->ClearEffect(true, true);
  WwiseAudioManager::Instance->SwitchSceneStopAll();
  constexpr const char* kReconnectTimer = "OnReconnectTimer";
  // The entry itself shows that the connection is back, so the timer and the waiting panel have
  // nothing left to wait for.
  if (TimerManager& timers = *TimerManager::Instance; timers.HasTimer(kReconnectTimer))
    timers.RemoveTimer(kReconnectTimer, true);
  GUIManager::Instance->DestroyView("ReconnectionWaitPanel");
  GUIManager::Instance->DestroyView("QueuePanel");  // after a connection that was lost in the queue

  if (wasHere) {
    Reconnect();
  } else {
    EnterFreshScene(*scene);
  }
}

GameDefine::SceneInfo* GameSceneManager::Row() const {
  return GameData::GetSceneInfo(SceneId);
}

// Without a sender the message is dropped, not kept for later.
void GameSceneManager::SendReady() {
  if (Ref<GameSender> sender = NetManager::Instance->GameSender()) sender->ClientReady();
}

// The level is still there; only the server's objects come anew.
void GameSceneManager::Reconnect() {
  // Set before SendReady, so that the flag already stands when the server answers with its
  // objects.
  mIsReconnect = true;
  GameCommand::Clear();  // or the server wouldn't hear of the same target again
  GUIManager::Instance->DestroyViewWhenDisConnect();
  SendReady();
  RaiseEvent("RestoreScreenPanel");
  RaiseEvent("Reconnect");
  if (SceneModel() == SceneMode::KillStartScene) OpenPanel("KillStarPanel");
}

void GameSceneManager::EnterFreshScene(const GameScene& scene) {
  // Stays false on the way out of this method, since the level has yet to load.
  mSceneReady = false;
  SceneId = scene.QueryPropInt("ID");
  const GameDefine::SceneInfo* row = Row();
  if (!row) {
    LogManager::LogError("on_entry_scene: the scene tables have no row ", SceneId);
    // The entry ends here without a level. SceneId already holds the unknown id, while the name,
    // the map and the resource are still those of the former scene.
    return RaiseEvent("Level_Missing");
  }
  SceneAutoFightDistance = row->AutoFightDistance;
  SceneFindEnemyDistance = row->FindEnemyDistance;
  SceneName = row->mName;
  MiniMap = row->mMiniMap;
  SceneColliders = row->mMapPath;
  // Comes from the server's scene object, not from the table row. The loads of the scene's assets
  // use it as their folder, so it must be set before LoadSceneWalkableData.
  SceneRes = scene.QueryPropString("Resource");

  GUIManager& panels = *GUIManager::Instance;
  if (SceneRes == SceneDefine::Scene_NewPlayer) panels.DestroyView("GuideVideoPanel");
  if (panels.HasView("LoginPanel")) panels.DestroyView("LoginPanel");
  LoadingManager::Instance->LoadLevel(SceneRes);
  if (SceneRes != SceneDefine::kOpenWater) LoadSceneWalkableData();
}

void GameSceneManager::on_exit_scene(const VarList& args) {
  PATCHABLE(this, args);
}

void GameSceneManager::Clear() {
  PATCHABLE(this);
  SceneId = 0;
  SceneName.clear();
  SceneRes.clear();
  mainLight = nullptr;
  // The unit manager may already be gone when OnDestroyed calls this.
  if (UnitObjectManager::Instance) UnitObjectManager::Instance->Clear();
}

void GameSceneManager::CheckOnlineResReady() {
  PATCHABLE(this);
}

// Also takes over the row's fight flag, even for a scene without music, whose mBgm is 0.
void GameSceneManager::PlaySceneBgMusic() {
  PATCHABLE(this);
  const GameDefine::SceneInfo* row = Row();
  if (!row) return;
  IsFightScene = row->mIsFightScene;
  if (row->mBgm != 0) WwiseAudioManager::Instance->PlaySceneBGM(row->mBgm);
}

// Passes mBgm on as it stands, 0 included, and leaves IsFightScene alone.
void GameSceneManager::DelayDestroyMaskPanel() {
  PATCHABLE(this);
  if (const GameDefine::SceneInfo* row = Row()) WwiseAudioManager::Instance->PlaySceneBGM(row->mBgm);
}

}  // namespace game
