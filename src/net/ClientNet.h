#pragma once

#include "net/socket/GameSock.h"
#include "session/mirror/GameClient.h"

namespace game {

// The root of the network library: the game socket and the mirror that its messages fill.
class ClientNet : public Object {
 public:
  // Makes both anew; strDeviceUid isn't used. With a callee, connects and closes are announced to it alone.
  bool Init(const std::string& strDeviceUid);
  bool Init(const std::string& strDeviceUid, const Own<ISockCallee>& callee);
  bool ShutDown(bool bClearAll);
  bool UnInit();

  GameSock* GetGameSock() const;
  GameClient* GetGameClient() const;

  void Excutue();  // the network tick

 private:
  OPEN_TO_SCRIPTS;

  Own<GameSock> m_gameSock;
  Own<GameClient> m_gameClient;
};

}  // namespace game
