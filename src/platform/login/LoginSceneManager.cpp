#include "platform/login/LoginSceneManager.h"

#include "app/events/RaiseEvent.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/start/Main.h"
#include "camera/CameraManager.h"
#include "camera/story/movies/MoviePlayerManager.h"
#include "features/dungeons/copies/CopyEntryChecker.h"
#include "features/dungeons/copies/MultiEntryChecker.h"
#include "render/quality/QualityManager.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/preload/PreloadData.h"
#include "ui/hud/HUDManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/manager/UnitObjectManager.h"
#include "world/checks/PlayerClimbHandleChecker.h"
#include "world/checks/SceneFuncChecker.h"
#include "world/loading/LoadingManager.h"
#include "world/loading/SceneMode.h"

namespace game {

void LoginSceneManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void LoginSceneManager::InitStart() {
  PATCHABLE(this);
  QualityManager::Instance->SetRenderPrec();
  OpenPanels();
  AddCheckers();
  RaiseEvent("SceneLoaded");
  PlayIntroOnce();
  LeaveUpdateScreen();
}

void LoginSceneManager::Init() {
  PATCHABLE(this);
  OpenPanels();
  LeaveUpdateScreen();
}

void LoginSceneManager::OpenPanels() {
  PATCHABLE(this);
  UnitObjectManager::Instance->ClearAllUnit();
  CameraManager::Instance->ForgetOwnZoom();  // that of the role who leaves
  GUIManager& panels = *GUIManager::Instance;
  for (const char* name : {"LoginPanel", "LoginRolePanel", "LoadingPanel"}) panels.DestroyView(name);
  if (!panels.HasView("ItemPromptPanel")) OpenPanel("ItemPromptPanel");
  if (openRoleLogin) {
    RaiseEvent("LoginCreateRolePanel");
  } else {
    OpenPanel("LoginPanel");
  }
  panels.ResetAnimation();
}

void LoginSceneManager::AddCheckers() {
  PATCHABLE(this);
  SceneFuncChecker& checkers = *SceneFuncChecker::Instance;
  checkers.Clear();
  checkers.AddChecker(int(SceneMode::NormalScene), Make<CopyEntryChecker>());
  checkers.AddChecker(int(SceneMode::NormalScene), Make<MultiEntryChecker>());
  checkers.AddChecker(int(SceneMode::NormalScene), Make<PlayerClimbHandleChecker>());
  if (GlobalData::IsDIYOpen) checkers.AddChecker(int(SceneMode::DIYScence), Make<PlayerClimbHandleChecker>());
}

// It can be skipped, but for the first time on a device.
void LoginSceneManager::PlayIntroOnce() {
  PATCHABLE(this);
  if (playIntro) return;
  PlayerPrefsManager& settings = *PlayerPrefsManager::Instance;
  using Control = MovieFullScreenMovieControlMode;
  MoviePlayerManager::Instance->PlayMovie(
      "Intro", settings.FirstPlayIntroMovie() ? Control::Hidden : Control::CancelOnInput, nullptr);
  settings.SetFirstPlayIntroMovie(true);
  playIntro = true;
}

void LoginSceneManager::LeaveUpdateScreen() {
  PATCHABLE(this);
  Main::Instance->DestroyConnectRes();
  LoadingManager::Instance->FirstLoadingStyle = false;
}

void LoginSceneManager::UnLoad() {
  PATCHABLE(this);
  mPreLoadList.clear();
  mResLoaded = false;
  mSceneList.Drop();
}

void LoginSceneManager::PreLoadRes() {
  PATCHABLE(this);
  mPreLoadList = PreloadData::GetPreloadList();
  const TextList* named = GlobalData::GetInstNameResList(LoadingManager::Instance->NextSceneName());
  mSceneList = named ? std::optional(*named) : std::nullopt;
  PreLoading = true;
  Start(IPreLoadRes());
}

Routine LoginSceneManager::IPreLoadRes() {
  PATCHABLE_ROUTINE(this);
  // The shares of the loading bar. A completion shows how far the requests are by then.
  constexpr float kPanelsFrom = 0.7f, kSceneFrom = 0.85f, kEach = 0.15f;
  struct Count {
    size_t requested = 0, all = 0;
  };
  auto count = std::make_shared<Count>();
  auto progressFrom = [count](float from) -> LoadComplete {
    return [count, from](const Own<Object>& asset, const Value&) {
      if (asset)
        LoadingManager::Instance->Progress = from + kEach * float(count->requested) / float(count->all);
    };
  };

  if (std::vector<std::string> paths = mPreLoadList; !paths.empty()) {
    HUDManager::Instance->PreloadHUD();
    co_await NextFrame();
    for (*count = {0, paths.size()}; count->requested < count->all; ++count->requested) {
      co_await NextFrame();
      IResManager::Instance->LoadUIAsset(paths[count->requested], progressFrom(kPanelsFrom), {},
                                         IResExtend::Prefab, true, false);
    }
  }
  if (std::vector<std::string> paths = mSceneList; !paths.empty()) {
    for (*count = {0, paths.size()}; count->requested < count->all; ++count->requested) {
      co_await NextFrame();
      IResManager::Instance->LoadAsset(paths[count->requested], progressFrom(kSceneFrom), {},
                                       IResExtend::Prefab, true, false);
    }
  }
  OnLoginScenePreLoadComplete();
}

bool LoginSceneManager::ResLoaded() {
  PATCHABLE(this);
  return mResLoaded;
}

float LoginSceneManager::PreLoadProgress() {
  PATCHABLE(this);
  return mPreLoadProgress;
}

void LoginSceneManager::OnLoginScenePreLoadProgress(float progress) {
  PATCHABLE(this, progress);
  mPreLoadProgress = progress;
}

void LoginSceneManager::OnLoginScenePreLoadComplete() {
  PATCHABLE(this);
  mResLoaded = true;
  PreLoading = false;
}

}  // namespace game
