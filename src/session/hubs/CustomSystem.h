#pragma once

#include <unordered_map>

#include "net/receiving/SocketEvent.h"
#include "session/hubs/Listeners.h"

namespace game {

class GameReceiver;

// Passes each custom message of the server to the handlers of its id. A message's values are [count, id,
// arguments...]; they are gone after the call.
class UNPATCHABLE CustomSystem {
 public:
  using OnCustom = CallBack;

  static void RegistCallback(GameReceiver& iGameRecv, bool bClear);
  static void UnregistCallback(GameReceiver& iGameRecv);
  static void on_custom(VarList& args);

  static void RegistCustomCallback(int iCustomCmd, const OnCustom& fnCallback);
  static void UnRegistCustomCallback(int iCustomCmd, const OnCustom& fnCallback);
  static void Clear();

 private:
  OPEN_TO_SCRIPTS;

  static inline std::unordered_map<int, Listeners<OnCustom>> mCustoms;
};

}  // namespace game
