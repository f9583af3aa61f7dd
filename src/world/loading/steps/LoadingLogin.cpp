/*
 * Holds the start level back until the base tables are loaded, LoginSceneManager reports its
 * resources loaded and a minimum working time has passed. OnUpdate checks these each frame and
 * completes the step directly, without a timer, so LoadingManager can ask for the scene at its
 * next update.
 */
#include "world/loading/steps/LoadingLogin.h"

#include "app/settings/GlobalData.h"
#include "app/start/Main.h"
#include "config/IConfigData.h"
#include "config/loading/DataManager.h"
#include "engine/scene/Time.h"
#include "platform/login/LoginSceneManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

void LoadingLogin::Init() {
  PATCHABLE(this);
  ILoadingBase::Init();
  LoadingManager::Instance->Progress = 0;
  DataManager& tables = *DataManager::Instance;
  // Base tables that are loaded or on their way are not added twice, and then no connecting text
  // is shown either.
  if (tables.CheckBaseLoadComplete() || tables.IsLoading(ConfigTier::Base)) return;
  for (const Own<IConfigData>& table : MakeTier(ConfigTier::Base)) tables.AddBaseConfig(table);
  Main::Instance->ShowConnectingText(GlobalData::GetInitString("UI_Connecting_LoadConfig"));
  tables.LoadBaseConfig();
}

void LoadingLogin::OnUpdate() {
  PATCHABLE(this);
  ILoadingBase::OnUpdate();
  if (!Excute) return;
  mTotalIndex += float(Time::Delta());
  if (!DataManager::Instance->CheckBaseLoadComplete()) return;

  LoginSceneManager& scene = *LoginSceneManager::Instance;
  mResReady = scene.ResLoaded();
  if (!mResReady) {
    // Starts the preload once; later frames only wait for ResLoaded.
    if (!scene.PreLoading) scene.PreLoadRes();
  } else if (mTotalIndex >= mTotalTime) {
    OnLoadingLoginComplete({});
    LoadingManager::Instance->Progress = 1;
  }
}

void LoadingLogin::OnLoadingLoginComplete(const ValueList& args) {
  PATCHABLE(this, args);
  // Ends the step for LoadingManager::OnUpdate, while IsLoading remains true until the level is
  // set up.
  LoadComplete = true;
  LoadingManager::Instance->SetIsLoadingLevel(false);
}

void LoadingLogin::Destroy() {
  PATCHABLE(this);
  ILoadingBase::Destroy();
}

}  // namespace game
