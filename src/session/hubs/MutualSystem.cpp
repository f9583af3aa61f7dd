/*
 * Passes speech, system information and menus from the receiver to three static lists of
 * listeners, while messages from GMCC are taken and dropped. RegistCallback hooks the handlers to
 * the socket events. UnregistCallback, like RegistCallback with bClear, empties the lists, so
 * listeners have to register again after it.
 */
#include "session/hubs/MutualSystem.h"

#include "net/receiving/GameReceiver.h"
#include "session/hubs/Guarded.h"
#include "world/loading/LoadingManager.h"
#include "world/loading/SceneDefine.h"

namespace game {

// A listener may add or remove others during the loop, as CallEach reads the list's size before
// each call. One that throws a std::exception is logged and the next still hears.
static void CallAll(const Listeners<CallBack>& listeners, VarList& args) {
  Listeners<CallBack>::CallEach([&] { return &listeners; },
                                [&](const CallBack& listener) { Guarded([&] { listener(args); }); });
}

void MutualSystem::RegistCallback(GameReceiver& iGameRecv, bool bClear) {
  if (bClear) Clear();
  iGameRecv.RegisterCallBack(SocketEvent::E_ON_SYSTEM_INFO, &MutualSystem::on_system_info);
  iGameRecv.RegisterCallBack(SocketEvent::E_ON_MENU, &MutualSystem::on_menu);
  iGameRecv.RegisterCallBack(SocketEvent::E_ON_SPEECH, &MutualSystem::on_speech);
  iGameRecv.RegisterCallBack(SocketEvent::E_ON_FROM_GMCC, &MutualSystem::on_from_gmcc);
}

void MutualSystem::UnregistCallback(GameReceiver& iGameRecv) {
  Clear();
  for (SocketEvent event : {SocketEvent::E_ON_SYSTEM_INFO, SocketEvent::E_ON_MENU, SocketEvent::E_ON_SPEECH,
                            SocketEvent::E_ON_FROM_GMCC})
    iGameRecv.RemoveCallBack(event);
}

void MutualSystem::Clear() {
  mSpeechs.clear();
  mSystemInfos.clear();
  mMenus.clear();
}

void MutualSystem::RegistSpeechCallback(const OnSpeech& speech) {
  mSpeechs.Add(speech);
}

void MutualSystem::RegistSystemInfoCallback(const OnSystemInfo& systemInfo) {
  mSystemInfos.Add(systemInfo);
}

void MutualSystem::RegistMenuCallback(const OnMenu& menu) {
  mMenus.Add(menu);
}

// A callback that is in both lists leaves only system information at the first call; it takes a
// second call to end speech.
void MutualSystem::UnRegistSystemInfoCallback(const CallBack& callback) {
  if (!mSystemInfos.Remove(callback)) mSpeechs.Remove(callback);
}

void MutualSystem::UnRegistMenuCallback(const OnMenu& menu) {
  mMenus.Remove(menu);
}

void MutualSystem::on_speech(VarList& args) {
  CallAll(mSpeechs, args);
}

void MutualSystem::on_system_info(VarList& args) {
  // What comes in the guide scene is dropped, not kept for later.
  if (LoadingManager::Instance->CurrentSceneName() != SceneDefine::Scene_NewPlayer)
    CallAll(mSystemInfos, args);
}

void MutualSystem::on_menu(VarList& args) {
  CallAll(mMenus, args);
}

void MutualSystem::on_from_gmcc(VarList&) {}

}  // namespace game
