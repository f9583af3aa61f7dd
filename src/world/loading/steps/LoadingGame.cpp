/*
 * Holds a game level or the role choice back until three things are true: the extend tables are
 * loaded, GameSceneManager reports its resources loaded, and a minimum working time has passed.
 * OnUpdate checks them in that order each frame and then sets a short timer, whose callback marks
 * the step complete for LoadingManager.
 */
#include "world/loading/steps/LoadingGame.h"

#include "app/timing/TimerManager.h"
#include "config/IConfigData.h"
#include "config/loading/DataManager.h"
#include "engine/scene/Time.h"
#include "ui/panels/GUIManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

void LoadingGame::Init() {
  PATCHABLE(this);
  ILoadingBase::Init();
  LoadingManager::Instance->Progress = 0;
  DataManager& tables = *DataManager::Instance;
  // Tables that are loaded or still loading from an earlier step are not added again; OnUpdate
  // just waits for them.
  if (tables.CheckExtendLoadComplete() || tables.IsLoading(ConfigTier::Extend)) return;
  for (const Own<IConfigData>& table : MakeTier(ConfigTier::Extend)) tables.AddExtendConfig(table);
  tables.LoadExtendConfig();
}

void LoadingGame::OnUpdate() {
  PATCHABLE(this);
  ILoadingBase::OnUpdate();
  if (!Excute) return;
  // Counts only frames outside a pause, but includes those spent waiting for tables and resources.
  // If these take 0.4 seconds, the step works on until 1 second is reached; if they take 3,
  // nothing is added.
  mTotalIndex += float(Time::Delta());
  if (!DataManager::Instance->CheckExtendLoadComplete()) return;

  GameSceneManager& scene = *GameSceneManager::Instance;
  mResReady = scene.ResLoaded();
  if (!mResReady) {
    // The preload is started once and then only polled, as PreLoading tells that it is under way.
    if (!scene.PreLoading) scene.PreLoadRes();
    return;
  }
  if (mTotalIndex < mTotalTime) return;

  // The full bar is seen for a moment. Others may fill it or clear the timers, so only the timer itself tells
  // whether it is there.
  constexpr const char* kTimer = "LoadingGameComplete";
  constexpr float kFullBarSeconds = 0.01f;
  TimerManager& timers = *TimerManager::Instance;
  // Updates can go on after completion while LoadingManager holds the level back, so LoadComplete
  // is asked too; otherwise the timer would be set again once it had fired.
  if (!LoadComplete && !timers.HasTimer(kTimer))
    timers.AddOnceTimer(kTimer, kFullBarSeconds, {this, &LoadingGame::OnLoadingGameComplete});
  LoadingManager::Instance->Progress = 1;
}

void LoadingGame::OnLoadingGameComplete(const ValueList& args) {
  PATCHABLE(this, args);
  // LoadingManager::OnUpdate reads this and asks for the scene itself.
  LoadComplete = true;
  LoadingManager::Instance->SetIsLoadingLevel(false);
  GUIManager::Instance->PreloadUIView();
}

void LoadingGame::Destroy() {
  PATCHABLE(this);
  ILoadingBase::Destroy();
}

}  // namespace game
