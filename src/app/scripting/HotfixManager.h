#pragma once

#include "app/scripting/AsyncSocketClient.h"

namespace game {

// Takes scripts from a developer's tool while the client runs. The tool's first text must be the shared
// token; later ones are "#LuaPush#luaName=" NAME "#luaSrc=" SOURCE. A controller of a panel or cell is in
// force from the next one that opens; other scripts go to the scripts' own function "replaceLuaFile".
class HotfixManager : public Object {
 public:
  static HotfixManager& Instance();

  // Raises an Error when `ip` is no address. Without a token no connection is made.
  void StartConnectSocketServer(const std::string& ip, int port);
  void Update();
  static void OnReceiveSocketData(const std::string& data);
  AsyncSocketClient* GetSocketClient() const;

  // From content/Resources/Keys.json. It is empty there, and so the channel closed, unless a development
  // build brings one.
  std::string HotfixToken;

 private:
  OPEN_TO_SCRIPTS;

  bool IsToken(const std::string& text) const;

  bool m_HotfixRunning = false;
  bool mAuthenticated = false;
  Own<AsyncSocketClient> asyncSocketClient;
};

}  // namespace game
