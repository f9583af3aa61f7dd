#pragma once

#include <memory>

#include "net/receiving/CallBacks.h"
#include "net/receiving/GameReceiver.h"
#include "net/sending/GameSender.h"
#include "net/socket/ISockCallee.h"
#include "net/socket/SockState.h"

namespace game {

class UserSock;

// The connection to the game server as the session sees it: it announces connects and closes, passes on the
// server's messages, keeps the connection alive and notices a silent server. For the main thread.
class GameSock : public Object {
 public:
  GameSock();
  ~GameSock() override;

  // The callee, if any, takes the place of the callbacks for connects and closes.
  bool Init(const Own<ISockCallee>& sockcall);
  // Puts a fresh socket in place for the next connection. Nothing is heard of the one before.
  void InitUserSock();
  GameSender* GetGameSender() const;
  GameReceiver* GetGameReceiver() const;

  bool Connect(const std::string& addr, int32_t port);
  bool Connected() const;
  bool Disconnect(bool bShutDown);
  SockState GetState() const;
  bool IsNetBlock() const;  // the server has been silent for too long since the last connect

  // E_ON_CONNECTED and E_ON_CONNECT_FAIL with address and port, E_ON_CONNECT_BLOCK and E_ON_CLOSE.
  bool RegisterCallBack(SocketEvent e, const CallBack& callBack);
  bool RemoveCallBack(SocketEvent e);
  void Excute_CallBack(SocketEvent e, VarList& args);

  // Once per network tick: sends the heartbeat, watches for silence and hands on what has arrived.
  void ProcessMessage();
  HIDDEN void ProcessMsg(std::span<const uint8_t> message);
  void SetConnected(bool bConnected);

 private:
  class SockCall;

  template <class... Values>
  void Announce(SocketEvent event, const Values&... values);
  void Beat(uint32_t type);
  void CheckSilence();

  CallBacks m_CallBacks;
  Own<GameReceiver> m_gameReceiver;
  Own<GameSender> m_gameSender;
  std::shared_ptr<UserSock> m_scoket;
  std::shared_ptr<SockCall> m_sockcall;
  Own<ISockCallee> m_lgsockcall;
  bool mbConnected = false;
  int64_t miRecvLastMsgTime = 0;  // seconds of the clock, as all three
  int64_t miLastSendBeatTime = 0;
  int64_t miCheckTime = 0;
  bool mbSocketBlock = false;
};

using IGameSock = GameSock;

}  // namespace game
