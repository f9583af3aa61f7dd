/*
 * Drives a level switch over several frames. LoadLevel tears down the old level and enters the
 * waiting scene; OnUpdate then creates the step that suits the next level and calls it until
 * LoadComplete is set. RequestScene asks for the scene itself, and the next OnUpdate lets
 * CheckAsyncOperation hand over to LoginSceneManager or GameSceneManager. Two flags carry the
 * state between frames: mLoading keeps the step running, mCheckAsyncOperation marks a set-up that
 * is due. mCurrentSceneName goes on naming the old level until the step is complete, because the
 * teardown is chosen by it.
 */
#include "world/loading/LoadingManager.h"

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/start/Main.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "audio/GameSoundManager.h"
#include "camera/CameraManager.h"
#include "camera/story/StoryPlayManager.h"
#include "config/game/GameData.h"
#include "engine/assets/AssetBundle.h"
#include "engine/assets/BuiltIn.h"
#include "engine/assets/Sprite.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/login/LoginSceneManager.h"
#include "render/shadows/ShadowOcclusion.h"
#include "resources/IResManager.h"
#include "resources/PoolManager.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "skills/effects/EffectManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/effects/UIEffectPool.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "units/base/VisualObjectManager.h"
#include "units/manager/UnitObjectManager.h"
#include "units/manager/client_npcs/ClientCreateNpcManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/SceneDefine.h"
#include "world/loading/steps/LoadingGame.h"
#include "world/loading/steps/LoadingLogin.h"
#include "world/paths/NavMeshDataManager.h"
#include "world/paths/search/OcclusionNpcGroup.h"
#include "world/weather/WeatherManager.h"

namespace game {

namespace {

// Decides three things: which teardown a level gets, which loading step precedes it and which
// manager sets it up. LoadLevel refuses Unknown.
enum class LevelKind { Unknown, Login, RoleChoice, Game };

// The exact names are tested before the prefixes, because \"10630006\" also begins with \"1063\"
// and would otherwise count as a game scene. A variant such as \"10610000_H\" still matches
// \"1061\" and is a Game level, while \"Empty\" matches nothing and is Unknown.
LevelKind KindOfLevel(const std::string& name) {
  if (name == SceneDefine::Scene_Start) return LevelKind::Login;
  if (name == SceneDefine::Scene_Login) return LevelKind::RoleChoice;
  for (const std::string* prefix : {&SceneDefine::Scene_Main, &SceneDefine::Scene_FB,
                                    &SceneDefine::Scene_Function, &SceneDefine::Scene_Other})
    if (name.starts_with(*prefix)) return LevelKind::Game;
  return LevelKind::Unknown;
}

// Choosing a role shares the step of the game scenes, so the extend tables are loaded before
// either; only the start level gets by with the base tables.
Own<ILoadingBase> MakeStep(LevelKind kind) {
  if (kind == LevelKind::Unknown) return nullptr;
  if (kind == LevelKind::Login) return Make<LoadingLogin>();
  return Make<LoadingGame>();
}

}  // namespace

void LoadingManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

bool LoadingManager::IsLoading() const {
  PATCHABLE(this);
  return mIsLoading;
}

void LoadingManager::SetIsLoading(bool value) {
  PATCHABLE(this, value);
  mIsLoading = value;
}

bool LoadingManager::IsLoadingLevel() const {
  PATCHABLE(this);
  return mIsLoadingLevel;
}

// The steps clear this when they are complete, while mIsLoading stays set until the scene has been
// set up.
void LoadingManager::SetIsLoadingLevel(bool value) {
  PATCHABLE(this, value);
  mIsLoadingLevel = value;
}

std::string LoadingManager::CurrentSceneName() const {
  PATCHABLE(this);
  return mCurrentSceneName;
}

void LoadingManager::SetCurrentSceneName(const std::string& value) {
  PATCHABLE(this, value);
  mCurrentSceneName = value;
}

std::string LoadingManager::NextSceneName() const {
  PATCHABLE(this);
  return mNextSceneName;
}

void LoadingManager::SetNextSceneName(const std::string& value) {
  PATCHABLE(this, value);
  mNextSceneName = value;
}

bool LoadingManager::IsNewBattleScene() const {
  PATCHABLE(this);
  return mCurrentSceneName == SceneDefine::Scene_NewPlayer ||
         mCurrentSceneName == SceneDefine::Scene_NewPlayer + "_H";
}

// A refused name leaves the running level and any load under way untouched, since the check comes
// before GiveUp. After that the order matters: the old level is torn down while mCurrentSceneName
// still names it.
void LoadingManager::LoadLevel(const std::string& nextName) {
  PATCHABLE(this, nextName);
  if (KindOfLevel(nextName) == LevelKind::Unknown) {
    LogManager::LogError("LoadLevel: '", nextName, "' is no level");
    return RaiseEvent("Level_Missing");
  }
  GiveUp();
  mIsLoading = true;
  // Must be set before LeaveLevel, which logs the start of the next scene under this name.
  mNextSceneName = nextName;
  // Otherwise LoadingGame would find the resources of the level before reported as loaded and skip
  // its preload.
  GameSceneManager::Instance->SetResLoaded(false);
  LeaveLevel();
  ReleaseShared();

  mIsLoadingLevel = true;
  // RequestScene unloads the scene of this name once the new level's step is complete.
  LastSceneName = mCurrentSceneName;
  RaiseEvent("SceneStartLoading");

  PoolManager::Instance->ClearAll();
  UIEffectPool::Instance().Clear();
  GUIManager::Instance->ClearExtendEffect();
  if (GlobalData::CacheRelease) IResManager::Instance->UnLoadAllAB();
  Scenes::Load(
      SceneDefine::Scene_Loading);  // the old level's memory is free before the new one needs its own
  // From here on OnUpdate runs the loading step, which it creates on its next call.
  mLoading = true;
  AssetBundle::UnloadUnused();
}

// What is left of a load would finish or set up the wrong level.
void LoadingManager::GiveUp() {
  EndStep();
  mLoading = mCheckAsyncOperation = false;
}

// What belongs to the kind of level that is left.
void LoadingManager::LeaveLevel() {
  auto showLoadingScreen = [] { OpenPanel("LoadingPanel"); };
  // The first load of a run: there is no level to tear down, only a screen and a text to show.
  if (mCurrentSceneName.empty()) {
    if (!FirstLoadingStyle) showLoadingScreen();
    Main::Instance->ShowConnectingText(GlobalData::GetInitString("UI_Connecting_LoadScene"));
    return;
  }
  switch (KindOfLevel(mCurrentSceneName)) {
    case LevelKind::Login:
    case LevelKind::RoleChoice:
      IView::SetUIData("LoadingPanel2", true);
      showLoadingScreen();
      LoginSceneManager::Instance->UnLoad();
      TimerManager::Instance->ClearTimers();
      break;
    case LevelKind::Game:
      showLoadingScreen();
      OcclusionNpcGroup::Clear();
      GameSceneManager::Instance->UnLoad();
      UnitObjectManager::Instance->Unload();
      TimerManager::Instance->ClearTimers();
      VisualObjectManager::Instance->ClearVisualObject();
      StoryPlayManager::Instance->Clear();
      ClientCreateNpcManager::Instance->UnLoad();
      WeatherManager::Instance->Unload();
      ChannelMgr::Instance->LogSceneEnd();
      ChannelMgr::Instance->LogSceneStart(mNextSceneName);
      break;
    case LevelKind::Unknown:
      break;
  }
}

// What any level may have had.
void LoadingManager::ReleaseShared() {
  if (ShadowOcclusion::Instance) ShadowOcclusion::Instance->Destroy();
  TimeSyncManager::Instance->SetSendSysnHeart(false);
  CameraManager::Instance->EndAnimCamera();
  GameSoundManager::Instance->UpdateMuteAudio = false;
  EffectManager::Instance->UnLoad();
  UGUIImageLoader::UnLoad();
  GameCommand::Clear();
  NavMeshDataManager::Instance->SetApplyGravity(false);
}

// The set-up that is due comes before the step. If that set-up calls LoadLevel, mLoading is true
// again and the step of the new load starts in this same call.
void LoadingManager::OnUpdate() {
  PATCHABLE(this);
  if (mCheckAsyncOperation) CheckAsyncOperation();
  if (!mLoading) return;

  Own<ILoadingBase> step = mLoadBase;  // whatever it calls may begin another load
  if (!step) {
    step = mLoadBase = MakeStep(KindOfLevel(mNextSceneName));
    if (!step) return;
    step->Init();
  }
  // While DisposingAB holds a complete step back, the step keeps getting its updates and so must
  // bear them after LoadComplete.
  if (step->LoadComplete && !DisposingAB) {
    RequestScene();
  } else {
    step->OnUpdate();
  }
}

void LoadingManager::EndStep() {
  // The member is emptied before Destroy runs, so a further EndStep from inside it finds nothing
  // to end.
  if (Own<ILoadingBase> step = std::exchange(mLoadBase, nullptr)) step->Destroy();
}

// Runs once per load, when the step is complete. It ends the step, puts the time scales back to
// normal, unloads the level before and asks for the new scene; the flag set here brings the set-up
// in the next update.
void LoadingManager::RequestScene() {
  // Taken before the next line but a few turns mNextSceneName into the high-quality variant, so
  // the current name stays the one that LoadLevel was given.
  mCurrentSceneName = mNextSceneName;
  EndStep();
  mCheckAsyncOperation = true;
  GameTools::SetTimeScale(1);
  TimerManager::Instance->ClearTimerScale();
  if (!LastSceneName.empty()) IResManager::Instance->UnLoadScene(LastSceneName);
  mNextSceneName = GetHighSceneName(mNextSceneName);
  LogManager::LogError("切换下一个场景:", mNextSceneName);
  IResManager::Instance->LoadScene(mNextSceneName, {this, &LoadingManager::LoadSceneComplete});
}

// Ends only the part of OnUpdate that runs the step; the set-up depends on mCheckAsyncOperation.
void LoadingManager::LoadSceneComplete() {
  PATCHABLE(this);
  mLoading = false;
}

// Sets up by the kind of the level. A game level must also be the scene that is really current,
// compared with the name after any change to the high-quality variant; if it is not, Level_Missing
// is raised in place of the set-up. An exception is logged and does not keep mIsLoading set.
void LoadingManager::CheckAsyncOperation() {
  PATCHABLE(this);
  Progress = 1;
  mCheckAsyncOperation = false;  // first: a set-up that fails must not be tried again every frame
  try {
    LevelKind kind = KindOfLevel(mNextSceneName);
    if (kind == LevelKind::Login) LoginSceneManager::Instance->InitStart();
    if (kind == LevelKind::RoleChoice) LoginSceneManager::Instance->Init();
    if (kind == LevelKind::Game && Scenes::CurrentName() == mNextSceneName) {
      GameSceneManager::Instance->Init();
    } else if (kind == LevelKind::Game) {
      RaiseEvent("Level_Missing");
    }
  } catch (const std::exception& error) {
    Log::Exception(error);
  }
  mIsLoading = mIsLoadingLevel;  // which is set only when the set-up has asked for another level
}

// The name comes back unchanged unless the quality is High and a variant is found; an empty answer
// means there is none.
Nullable<std::string> LoadingManager::GetHighSceneName(const std::string& sceneName) const {
  PATCHABLE(this, sceneName);
  if (!QualityIs("High")) return sceneName;
  Nullable<std::string> high = GameData::GetHighSceneName(mNextSceneName);
  if (high.empty()) return sceneName;
  return high;
}

Own<Sprite> LoadingManager::GetLastUpdateLoadingIma() {
  PATCHABLE(this);
  if (LastUpdateLoadingIma.empty()) return nullptr;
  // Taking the name empties the field, so a second call returns null.
  return Sprite::Of(BuiltIn::Load(std::exchange(LastUpdateLoadingIma, {})));
}

}  // namespace game
