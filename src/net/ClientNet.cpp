/*
 * Owns the game socket and the client mirror, and hands the network tick to the socket. Init may
 * be repeated: it closes the old socket and replaces both objects. ShutDown only disconnects, so
 * the getters still return them afterwards.
 */
#include "net/ClientNet.h"

namespace game {

bool ClientNet::Init(const std::string& strDeviceUid) {
  return Init(strDeviceUid, nullptr);
}

bool ClientNet::Init(const std::string&, const Own<ISockCallee>& callee) {
  m_gameClient = Make<GameClient>();
  if (m_gameSock) {
    m_gameSock->Disconnect(true);
    m_gameSock->InitUserSock();  // nothing is heard of the close
  }
  m_gameSock = Make<GameSock>();
  if (!m_gameSock->Init(callee)) return false;
  // Reached only when the socket's Init succeeded; after a failure the new socket stays, but its
  // receiver has no mirror to fill.
  m_gameSock->GetGameReceiver()->SetGameClient(m_gameClient.Get());
  return true;
}

bool ClientNet::ShutDown(bool bClearAll) {
  if (!m_gameSock) return true;
  m_gameSock->Disconnect(true);
  // False only when clearing was asked for, there is a mirror and its ClearAll fails.
  return !bClearAll || !m_gameClient || m_gameClient->ClearAll();
}

bool ClientNet::UnInit() {
  return true;
}

GameSock* ClientNet::GetGameSock() const {
  return m_gameSock.Get();
}

GameClient* ClientNet::GetGameClient() const {
  return m_gameClient.Get();
}

void ClientNet::Excutue() {
  Own<GameSock> sock = m_gameSock;  // stays while its callbacks run, whatever they do to this object
  if (sock) sock->ProcessMessage();
}

}  // namespace game
