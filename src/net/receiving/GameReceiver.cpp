/*
 * Connects the parts of the receive side: messages go on to m_RecvHandle, handlers and the client
 * are passed to RecvPacket, and events go to m_CallBacks. The handlers live in RecvPacket's static
 * state and not in this object, so the getters ask there. The remaining methods keep settings,
 * which they store unchecked.
 */
#include "net/receiving/GameReceiver.h"

#include "net/receiving/RecvPacket.h"
#include "session/mirror/GameClient.h"

namespace game {

// Hands out a plain pointer to this object before SetGameClient has been called, so m_client can
// still be null at that point.
GameReceiver::GameReceiver() {
  RecvPacket::SetGameReceiver(this);
}

void GameReceiver::SetGameClient(GameClient* client) {
  // The client is kept in two places, here for ClearAll and in RecvPacket. Change it only through
  // this method, or the two will disagree.
  m_client = client;
  RecvPacket::SetGameClient(client);
}

void GameReceiver::ProcessMsg(std::span<const uint8_t> message) {
  m_RecvHandle->HandleMessage(message);
}

void GameReceiver::ProcessMsg(std::span<const uint8_t> message, int32_t size) {
  m_RecvHandle->HandleMessage(message, size);
}

void GameReceiver::SetSimpleProtocal(bool bSimple) {
  m_RecvHandle->m_bSimpleProtocal = bSimple;
}

void GameReceiver::SetGameMsgHander(const Own<IGameMsgHander>& handler) {
  RecvPacket::SetMsgHandle(handler);
}

IGameMsgHander* GameReceiver::GetGameMsgHandler() const {
  return RecvPacket::GetMsgHandle();
}

void GameReceiver::SetCustomHandler(const Own<ICustomHandler>& handler) {
  RecvPacket::SetCustomHandle(handler);
}

ICustomHandler* GameReceiver::GetCustomHandler() const {
  return RecvPacket::GetCustomHandle();
}

bool GameReceiver::RegisterCallBack(SocketEvent event, const CallBack& callback) {
  return m_CallBacks.Register(event, callback);
}

bool GameReceiver::RemoveCallBack(SocketEvent event) {
  return m_CallBacks.Remove(event);
}

bool GameReceiver::Excute_CallBack(SocketEvent event, VarList& args) const {
  return m_CallBacks.Call(event, args);
}

uint32_t GameReceiver::GetBeatType() const {
  return mnBeatType;
}

void GameReceiver::SetBeatType(uint32_t type) {
  mnBeatType = type;
}

uint32_t GameReceiver::GetBeatInterval() const {
  return m_nBeatInterval;
}

void GameReceiver::SetBeatInterval(uint32_t seconds) {
  m_nBeatInterval = seconds;
}

uint32_t GameReceiver::GetCheckInterval() const {
  return m_nCheckInterval;
}

void GameReceiver::SetCheckInterval(uint32_t seconds) {
  m_nCheckInterval = seconds;
}

int32_t GameReceiver::GetMaxCustomArguments() const {
  return m_nMaxCustomArguments;
}

void GameReceiver::SetMaxCustomArguments(int32_t count) {
  m_nMaxCustomArguments = count;
}

// Works without a client too, in which case just the receiver's own tables, roles and menu are
// emptied. The result is true in either case.
bool GameReceiver::ClearAll() {
  if (m_client) m_client->ClearAll();
  ClearPropertyTable();
  ClearRecordTable();
  ClearRoles();
  ClearMunus();
  return true;
}

// Writes nothing and ignores the file name; false tells the caller that there is no dump.
bool GameReceiver::DumpMsgStat(const std::string&) const {
  return false;
}

}  // namespace game
