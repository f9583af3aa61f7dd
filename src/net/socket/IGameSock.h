#pragma once

#include "net/receiving/CallBacks.h"
#include "net/socket/ISockCallee.h"
#include "net/socket/SockState.h"

namespace game {

class GameReceiver;
class GameSender;

// The game socket as the session uses it. Scripts may implement it.
class IGameSock : public Object {
 public:
  // Makes its sender, receiver and socket anew. The callee, if any, takes the place of the callbacks for
  // connects and closes.
  virtual bool Init(const Own<ISockCallee>& sockcall) = 0;
  // Puts a fresh socket in place for the next connection. Nothing is heard of the one before.
  virtual void InitUserSock() = 0;
  virtual Ref<GameSender> GetGameSender() const = 0;
  virtual Ref<GameReceiver> GetGameReceiver() const = 0;

  virtual bool Connect(const std::string& addr, int32_t port) = 0;
  virtual bool Connected() const = 0;
  virtual bool Disconnect(bool bShutDown) = 0;
  virtual SockState GetState() const = 0;
  virtual bool IsNetBlock() const = 0;  // the server has been silent for too long since the last connect

  // E_ON_CONNECTED and E_ON_CONNECT_FAIL with address and port, E_ON_CONNECT_BLOCK and E_ON_CLOSE.
  virtual bool RegisterCallBack(SocketEvent e, const CallBack& callBack) = 0;
  virtual bool RemoveCallBack(SocketEvent e) = 0;
};

}  // namespace game
