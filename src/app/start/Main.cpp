/*
 * Passes the engine's calls on to the managers: frames, physics steps, pauses and the end of the
 * app. Pause and Resume work as a pair through the saved screen size and the time of the pause.
 * Resume doesn't act on an overlong pause itself but sets a flag, which OnFrame picks up.
 */
#include "app/start/Main.h"

#include "app/events/RaiseEvent.h"
#include "app/scripting/HotfixManager.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/timing/NoneDisplayUpdaterManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "audio/GameSoundManager.h"
#include "audio/VoiceManager.h"
#include "camera/CameraManager.h"
#include "engine/device/Screen.h"
#include "engine/scene/Time.h"
#include "features/quests/TaskNpcManager.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "input/role_control/RoleControlManager.h"
#include "platform/phone/NotificationManager.h"
#include "resources/IResManager.h"
#include "session/clock/TimeSyncManager.h"
#include "session/connection/NetManager.h"
#include "skills/effects/EffectManager.h"
#include "ui/panels/GUIManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/checks/SceneFuncChecker.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/weather/WeatherManager.h"

namespace game {

void Main::OnFrame() {
  PATCHABLE(this);
  HotfixManager::Instance().Update();
  // A return to the login that falls due during loading waits until the loading is over; the flag
  // is cleared so that it happens once.
  if (mPauseOvertime && !LoadingManager::Instance->IsLoading()) {
    mPauseOvertime = false;
    NetManager::Instance->Back2LoginPanel();
  }
  NetManager::Instance->OnUpdate();
  IResManager::Instance->OnUpdate();
  LoadingManager::Instance->OnUpdate();
  UnitObjectManager::Instance->OnUpdate();
  RoleControlManager::Instance->OnUpdate();
  TimerManager::Instance->OnUpdate();
  QuestManager::Instance->OnUpdate();
  EffectManager::Instance->OnUpdate();
  GUIManager::Instance->OnUpdate();
  VoiceManager::Instance->OnUpdate();
  GameSoundManager::Instance->OnUpdate();
  NoneDisplayUpdaterManager::Instance->OnUpdate();
  TaskNpcManager::Instance->OnUpdate();
  TimeSyncManager::Instance->OnUpdate();
  SceneFuncChecker::Instance->OnUpdate();
  WeatherManager::Instance->OnUpdate();
  QuestFlowNpcManager::Instance->OnUpdate();
  CameraManager::Instance->OnUpdate();
  if (GlobalData::useLua) LuaManager::Instance->OnUpdate();
  GameTools::UpdateShake();
}

void Main::OnAfterFrame() {
  PATCHABLE(this);
  // The camera's second turn, after the one it had in OnFrame.
  CameraManager::Instance->OnLateUpdate();
}

void Main::OnPhysicsStep() {
  PATCHABLE(this);
  UnitObjectManager::Instance->OnFixedUpdate();
}

void Main::OnPaused(bool pause) {
  PATCHABLE(this, pause);
  pause ? Pause() : Resume();
}

void Main::Pause() {
  PATCHABLE(this);
  // Unless the size is still that of the last return, with its pixel more.
  if (Screen::Width() != lastScreenWidth + 1 || Screen::Height() != lastScreenHeight + 1) {
    // After a pause at 1920 by 1080, Resume sets 1921 by 1081. The next pause recognises that size
    // and keeps 1920 by 1080; if it saved the larger one, the screen would grow by a pixel with
    // each pause.
    lastScreenWidth = Screen::Width();
    lastScreenHeight = Screen::Height();
  }
  VoiceManager::Instance->OnPause();
  RaiseEvent("OnApplicationPause");
  if (UnitObjectManager::Role()) {
    // Taken only with a role in the world, since Resume measures the pause only for a player in
    // the game.
    mPauseTime = Time::SinceStart();
    GameSceneManager::Instance->GatherRoleLogoutData();
  }
  // The heartbeat is measured anew, but not the patience with a server that is letting the player in.
  NetManager& session = *NetManager::Instance;
  // A duration up to the limit is left as it is, so pausing can't extend the wait for being let
  // in.
  if (session.BeatDuration() > NetManager::kBeatUntilLetIn) session.SetBeatDuration(0);
}

void Main::Resume() {
  PATCHABLE(this);
  // A pixel more in each direction, so that the system takes it for a change and draws the screen anew.
  if (lastScreenWidth >= 1 && lastScreenHeight >= 1)
    Screen::SetResolution(lastScreenWidth + 1, lastScreenHeight + 1);
  VoiceManager::Instance->OnResume();
  NetManager::Instance->ForgetSilence();
  RaiseEvent("OnApplicationResume");
  // The pause must be longer than the limit, not equal to it, and the role must still be there.
  if (UnitObjectManager::Role() && Time::SinceStart() - mPauseTime > GlobalData::PauseTime)
    mPauseOvertime = true;
  // This manager may not exist, so it is tested before use.
  if (NotificationManager::Instance) NotificationManager::Instance->RegisterAllNotification();
}

void Main::OnQuit() {
  PATCHABLE(this);
  NetManager::Instance->UnInitNetWork();
  TimeSyncManager::Instance->UnInit();
}

void Main::Show(bool show) {
  PATCHABLE(this, show);
  // Only keeps the flag; nothing is drawn from here.
  mShowFps = show;
}

}  // namespace game
