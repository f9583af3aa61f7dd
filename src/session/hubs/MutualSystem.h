#pragma once

#include "net/receiving/SocketEvent.h"
#include "session/hubs/Listeners.h"

namespace game {

class GameReceiver;

// Passes what the server says to all who listen: speech, system information and menus.
class UNPATCHABLE MutualSystem {
 public:
  using OnSpeech = CallBack;
  using OnSystemInfo = CallBack;
  using OnMenu = CallBack;

  static void RegistCallback(GameReceiver& iGameRecv, bool bClear);
  static void UnregistCallback(GameReceiver& iGameRecv);
  static void Clear();

  static void RegistSpeechCallback(const OnSpeech& speech);
  static void RegistSystemInfoCallback(const OnSystemInfo& systemInfo);
  static void RegistMenuCallback(const OnMenu& menu);
  // Of system information or, when it isn't there, of speech.
  static void UnRegistSystemInfoCallback(const CallBack& callback);
  static void UnRegistMenuCallback(const OnMenu& menu);

  static void on_speech(VarList& args);
  static void on_system_info(VarList& args);  // not in the guide scene
  static void on_menu(VarList& args);
  static void on_from_gmcc(VarList& args);

 private:
  OPEN_TO_SCRIPTS;

  static inline Listeners<OnSpeech> mSpeechs;
  static inline Listeners<OnSystemInfo> mSystemInfos;
  static inline Listeners<OnMenu> mMenus;
};

}  // namespace game
