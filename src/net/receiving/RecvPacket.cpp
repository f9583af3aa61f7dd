/*
 * Holds the receiver, client and handlers that RecvPacket's static operations share, and the
 * checks they make before touching the mirror.
 */
#include "net/receiving/RecvPacket.h"

#include "app/log/LogManager.h"
#include "session/mirror/GameClient.h"

namespace game {

void RecvPacket::SetGameReceiver(GameReceiver* receiver) {
  m_receiver = receiver;
}

void RecvPacket::SetGameClient(GameClient* client) {
  m_gameClient = client;
}

void RecvPacket::SetMsgHandle(const Own<IGameMsgHander>& handler) {
  m_gameMsgHandle = handler;
}

IGameMsgHander* RecvPacket::GetMsgHandle() {
  return m_gameMsgHandle.Get();
}

void RecvPacket::SetCustomHandle(const Own<ICustomHandler>& handler) {
  m_cusMsgHandle = handler;
}

ICustomHandler* RecvPacket::GetCustomHandle() {
  return m_cusMsgHandle.Get();
}

// Rethrows the exception being handled to get at its text, so it must be called within a `catch`;
// elsewhere the bare `throw` would end the program. An exception not derived from std::exception
// passes on to the caller.
void RecvPacket::LogFailure(const char* words) {
  try {
    throw;
  } catch (const std::exception& error) {
    LogManager::LogError(words, error.what());
  }
}

bool RecvPacket::HasMirror(const char* noClient) {
  if (m_gameClient && m_receiver) return true;
  // When both are missing, only the client is reported.
  LogManager::LogWarning(m_gameClient ? "GameReceiver is null" : noClient);
  return false;
}

bool RecvPacket::HasScene() {
  if (m_gameClient && m_gameClient->GetCurrentScene()) return true;
  LogManager::LogWarning("no scene");
  return false;
}

}  // namespace game
