#include "world/loading/GameSceneManager.h"

#include "app/events/ClientEventManager.h"
#include "app/timing/TimerManager.h"
#include "engine/core/NotBuiltYet.h"
#include "session/commands/GameCommand.h"
#include "session/connection/NetManager.h"
#include "session/mirror/GameClient.h"
#include "ui/panels/GUIManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

void GameSceneManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

bool GameSceneManager::SceneReady() const {
  PATCHABLE(this);
  return mSceneReady;
}

SceneMode GameSceneManager::SceneModel() const {
  NOT_BUILT_YET();
}

void GameSceneManager::RegisterCallback(GameReceiver* iRecv) {
  PATCHABLE(this, iRecv);
  Ref(iRecv)->RegisterCallBack(SocketEvent::E_ON_ENTRY_SCENE, {this, &GameSceneManager::on_entry_scene});
}

void GameSceneManager::UnregisterCallback(GameReceiver* iRecv) {
  PATCHABLE(this, iRecv);
  Ref(iRecv)->RemoveCallBack(SocketEvent::E_ON_ENTRY_SCENE);
}

// So far only what the session needs of it.
void GameSceneManager::on_entry_scene(const VarList& args) {
  PATCHABLE(this, args);
  ClientEventManager& events = *ClientEventManager::Instance;
  events.DispatchEvent("EntryScene");
  const GameScene& scene = *NetManager::Instance->GameClient()->GetCurrentScene();
  NetManager::Instance->SetBeatDuration(0);
  TimerManager::Instance->RemoveTimer("OnReconnectTimer", true);
  GUIManager::Instance->DestroyView("ReconnectionWaitPanel");
  int id = scene.QueryPropInt("ID");
  if (id == SceneId && !LoadingManager::Instance->IsLoading()) {
    mIsReconnect = true;
    GameCommand::ClientReady();
    events.DispatchEvent("RestoreScreenPanel");
    events.DispatchEvent("Reconnect");
    return;
  }
  mSceneReady = false;
  SceneId = id;
  SceneRes = scene.QueryPropString("Resource");
  LoadingManager::Instance->LoadLevel(SceneRes);
}

void GameSceneManager::GatherRoleLogoutData() {
  PATCHABLE(this);
}

void GameSceneManager::Clear() {
  NOT_BUILT_YET();
}

}  // namespace game
