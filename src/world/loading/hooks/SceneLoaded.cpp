/*
 * Starts what a game scene needs while it runs and decides when the loading screen goes. The first
 * frame turns gravity back on, hands the scene's DayNight to the weather manager and starts the
 * routines that wait before they act. After that two events compete for the loading panel:
 * SceneLoaded removes it by a timer, StartPlayCG removes it at once and drops the timer. Both
 * first show the views that were put off during the set-up.
 */
#include "world/loading/hooks/SceneLoaded.h"

#include "app/events/ClientEventManager.h"
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "config/game/SceneRows.h"
#include "engine/scene/SceneObject.h"
#include "platform/channel/ChannelMgr.h"
#include "script/Function.h"
#include "session/clock/TimeSyncManager.h"
#include "session/mirror/GameScene.h"
#include "ui/hud/HUDManager.h"
#include "ui/panels/GUIManager.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/paths/NavMeshDataManager.h"
#include "world/weather/DayNight.h"
#include "world/weather/WeatherManager.h"

namespace game {

constexpr const char* kLoadingPanelTimer = "SceneLoadedDestroyLoadingPanel";
constexpr int kGuideScene = 998;

// A scene that opens with a cutscene keeps the loading screen until that starts.
static bool KeepsLoadingPanel() {
  const GameScene* scene = SceneNow();
  // With no scene in the mirror the panel is not kept, whereas a scene without a configuration row
  // keeps it.
  if (!scene) return false;
  if (SceneMode(scene->QueryPropInt("SceneType")) == SceneMode::ChapterScene) return true;
  const GameDefine::SceneInfo* row = GameSceneManager::Instance->Row();
  return !row || row->mMainID == kGuideScene;
}

void SceneLoaded::OnCreated() {
  PATCHABLE(this);
  if (!ClientEventManager::Instance) return;
  mSubscriptions.Event("StartPlayCG", {this, &SceneLoaded::OnStartPlayCG});
  mSubscriptions.Event("SceneLoaded", {this, &SceneLoaded::OnSceneLoaded});
}

void SceneLoaded::OnDestroyed() {
  PATCHABLE(this);
  // Ends the subscriptions with the component, so that no event calls into it afterwards.
  mSubscriptions.Clear();
}

void SceneLoaded::OnFirstFrame() {
  PATCHABLE(this);
  if (NavMeshDataManager::Instance) NavMeshDataManager::Instance->SetApplyGravity(true);
  if (TimeSyncManager::Instance) TimeSyncManager::Instance->ResetSyncTime();
  Start(Delay());

  auto* dayNight = GetSceneObject().Get<DayNight>();
  if (dayNight && WeatherManager::Instance) {
    WeatherManager::Instance->DayNight = dayNight;
  } else {
    LogManager::LogError("Current Scene doesn't have DayNight Component!!! SceneID: ",
                         GameSceneManager::Instance->SceneId);
  }
  Start(CheckAutoRender());
  RaiseEvent("SceneLoadComplete");
  Start(IDelayCollectFps());
  ChannelMgr::Instance->LogSceneLoaded();

  // The scripts start last, after SceneLoadComplete has been raised, and only if there is a role.
  // A start_manager that is not a function is passed over.
  if (!UnitObjectManager::Role() || !LuaManager::Instance) return;
  if (auto start = LuaManager::Instance->GetGlobalLuaValue("start_manager").As<Own<script::Function>>())
    (*start)();
}

Routine SceneLoaded::Delay() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(3);  // until the frames are even again
  TimeSyncManager::Instance->SetSendSysnHeart(true);
}

// Applies the scene row's display settings after two frames have ended. Without a row, auto render
// is off and the hurt effect on, while the effect limits and label distances keep the values they
// had.
Routine SceneLoaded::CheckAutoRender() {
  PATCHABLE_ROUTINE(this);
  co_await EndOfFrame();
  co_await EndOfFrame();
  // Asked after the waits, since the manager may have gone in the meantime.
  if (!GameSceneManager::Instance) co_return;
  GameSceneManager& scene = *GameSceneManager::Instance;
  const GameDefine::SceneInfo* row = scene.Row();
  PlayerPrefsManager::Instance->SetAutoRender(row && row->mAutoRender);
  scene.ShowBeHurtEffect = !row || row->ShowBeHurtEffect;
  if (!row) co_return;
  scene.OtherPlayerEffectLow = row->mEffectLow;
  scene.EffectMax = row->EffectMax;
  HUDManager& labels = *HUDManager::Instance;
  labels.SetCameraDistance(row->NameDistance);
  labels.SetNpcNameDistance(row->NpcNameDistance);
  labels.SetFuncIconDistance(row->FunIconDistance);
}

Routine SceneLoaded::IDelayCollectFps() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(2);
}

// The delayed views are shown behind the loading panel, which stays half a second longer so that
// they are there when it goes.
void SceneLoaded::OnSceneLoaded(const Value& obj) {
  PATCHABLE(this, obj);
  constexpr float kSecondsForPanels = 0.5f;
  LoadingManager::Instance->Progress = 1;
  GUIManager::Instance->ShowDelayViews();
  TimerManager::Instance->AddOnceTimer(kLoadingPanelTimer, kSecondsForPanels,
                                       {this, &SceneLoaded::OnDestroyLoadingPanel});
}

// The way out for scenes whose panel KeepsLoadingPanel holds: the cutscene begins, so the panel
// goes now and a pending timer is no longer needed.
void SceneLoaded::OnStartPlayCG(const Value& obj) {
  PATCHABLE(this, obj);
  GUIManager::Instance->ShowDelayViews();
  GUIManager::Instance->DestroyView("LoadingPanel");
  TimerManager::Instance->RemoveTimer(kLoadingPanelTimer, true);
}

void SceneLoaded::OnDestroyLoadingPanel(const ValueList& args) {
  PATCHABLE(this, args);
  if (LoadingManager::Instance->IsLoadingLevel()) return;  // the panel is the next level's by now
  GUIManager& panels = *GUIManager::Instance;
  // A kept panel stays beyond this timer, until StartPlayCG destroys it.
  if (!KeepsLoadingPanel()) panels.DestroyView("LoadingPanel");
  // The mask has its own rule: it stays in the guide scene only, whatever became of the loading
  // panel.
  if (GameSceneManager::Instance->SceneId != kGuideScene && panels.HasView("MaskPanel"))
    panels.DestroyView("MaskPanel");
  TimerManager::Instance->RemoveTimer(kLoadingPanelTimer);
}

}  // namespace game
