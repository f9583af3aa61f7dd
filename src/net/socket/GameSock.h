#pragma once

#include <memory>

#include "net/receiving/GameReceiver.h"
#include "net/sending/GameSender.h"
#include "net/socket/IGameSock.h"
#include "net/socket/UserSock.h"

namespace game {

// The connection to the game server as the session sees it: it announces connects and closes, passes on the
// server's messages, keeps the connection alive and notices a silent server. For the main thread.
class GameSock : public IGameSock {
 public:
  GameSock();
  ~GameSock() override;

  bool Init(const Own<ISockCallee>& sockcall) override;
  void InitUserSock() override;
  Ref<GameSender> GetGameSender() const override;
  Ref<GameReceiver> GetGameReceiver() const override;
  bool Connect(const std::string& addr, int32_t port) override;
  bool Connected() const override;
  bool Disconnect(bool bShutDown) override;
  SockState GetState() const override;
  bool IsNetBlock() const override;
  bool RegisterCallBack(SocketEvent e, const CallBack& callBack) override;
  bool RemoveCallBack(SocketEvent e) override;
  void Excute_CallBack(SocketEvent e, VarList& args);

  // Once per network tick: sends the heartbeat, watches for silence and hands on what has arrived.
  void ProcessMessage();
  void ProcessMsg(std::span<const uint8_t> data, int32_t size);
  void SetConnected(bool bConnected);

 private:
  OPEN_TO_SCRIPTS;

  class SockCall;

  template <class... Values>
  void Announce(SocketEvent event, const Values&... values);
  void Beat(uint32_t type);
  void CheckSilence();

  CallBacks m_CallBacks;
  Own<GameReceiver> m_gameReceiver;
  Own<GameSender> m_gameSender;
  Own<UserSock> m_scoket;
  Own<IUserSockCallee> m_sockcall;
  Own<ISockCallee> m_lgsockcall;
  bool mbConnected = false;
  int64_t miRecvLastMsgTime = 0;  // seconds of the clock, as all three
  int64_t miLastSendBeatTime = 0;
  int64_t miCheckTime = 0;
  bool mbSocketBlock = false;
};

}  // namespace game
