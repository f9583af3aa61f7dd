/*
 * Passes the engine's callbacks on to the managers: the frame, the late frame, the physics step,
 * pausing and quitting. Pause and resume work as a pair through mPauseTime, and too long an
 * absence sets mPauseOvertime. That flag is acted on in a later OnFrame(), once no loading is
 * running, by going back to the login panel. The managers are reached through their Instance
 * pointers, so the start-up must have created them before the first frame.
 */
#include "app/Main.h"

#include "app/ClientEventManager.h"
#include "app/GameTools.h"
#include "app/GlobalData.h"
#include "app/HotfixManager.h"
#include "app/LogManager.h"
#include "app/LuaManager.h"
#include "app/NoneDisplayUpdaterManager.h"
#include "app/TimerManager.h"
#include "audio/GameSoundManager.h"
#include "audio/VoiceManager.h"
#include "camera/CameraManager.h"
#include "engine/device/Screen.h"
#include "engine/scene/Time.h"
#include "features/quests/QuestFlowNpcManager.h"
#include "features/quests/QuestManager.h"
#include "features/quests/TaskNpcManager.h"
#include "input/RoleControlManager.h"
#include "platform/NotificationManager.h"
#include "resources/IResManager.h"
#include "session/NetManager.h"
#include "session/TimeSyncManager.h"
#include "skills/EffectManager.h"
#include "ui/GUIManager.h"
#include "units/RoleObject.h"
#include "units/UnitObjectManager.h"
#include "world/GameSceneManager.h"
#include "world/LoadingManager.h"
#include "world/SceneFuncChecker.h"
#include "world/WeatherManager.h"

namespace game {

void Main::OnFrame() {
  HotfixManager::Instance().Update();
  // The return to the login waits until loading has ended. The flag is cleared first, so one long
  // pause causes one return.
  if (mPauseOvertime && !LoadingManager::Instance->IsLoading()) {
    mPauseOvertime = false;
    NetManager::Instance->Back2LoginPanel();
  }
  // The order of these calls is the order of work in a frame. Units and role control run before
  // the camera, so the camera works with what they changed in the same frame.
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
  // Without useLua no LuaManager was added, and Instance would be unset.
  if (GlobalData::useLua) LuaManager::Instance->OnUpdate();
  GameTools::UpdateShake();
}

// The camera's second step, apart from its OnUpdate() in OnFrame().
void Main::OnAfterFrame() {
  CameraManager::Instance->OnLateUpdate();
}

void Main::OnPhysicsStep() {
  UnitObjectManager::Instance->OnFixedUpdate();
}

void Main::OnPaused(bool pause) {
  pause ? Pause() : Resume();
}

void Main::Pause() {
  // The size is taken only while both values are still negative, that is once. Resume() asks for
  // one pixel more than this, so taking it again at each pause could let the size creep up.
  if (lastScreenWidth < 0 && lastScreenHeight < 0) {
    lastScreenWidth = Screen::Width();
    lastScreenHeight = Screen::Height();
  }
  VoiceManager::Instance->OnPause();
  ClientEventManager::Instance->DispatchEvent("OnApplicationPause");
  // Without a role mPauseTime keeps its old value; Resume() makes the same test before it reads
  // it.
  if (UnitObjectManager::Instance->mRoleObject) {
    mPauseTime = Time::SinceStart();
    GameSceneManager::Instance->GatherRoleLogoutData();
  }
  NetManager::Instance->SetBeatDuration(0);  // the heartbeat is measured anew
}

void Main::Resume() {
  // A pixel more in each direction, so that the system takes it for a change and draws the screen anew.
  if (lastScreenWidth >= 1 && lastScreenHeight >= 1)
    Screen::SetResolution(lastScreenWidth + 1, lastScreenHeight + 1);
  VoiceManager::Instance->OnResume();
  ClientEventManager::Instance->DispatchEvent("OnApplicationResume");
  // Only the flag is set here; OnFrame() does the rest. With a PauseTime of 300, a pause begun at
  // 1000 counts as too long after 1300, not at 1300 itself.
  if (UnitObjectManager::Instance && UnitObjectManager::Instance->mRoleObject &&
      Time::SinceStart() - mPauseTime > GlobalData::PauseTime)
    mPauseOvertime = true;
  if (NotificationManager::Instance) NotificationManager::Instance->RegisterAllNotification();
}

void Main::OnQuit() {
  NetManager::Instance->UnInitNetWork();
  TimeSyncManager::Instance->UnInit();
}

void Main::Show(bool show) {
  PATCHABLE(this, show);
  mShowFps = show;
}

}  // namespace game
