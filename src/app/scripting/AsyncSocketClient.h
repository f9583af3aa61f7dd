#pragma once

#include "app/scripting/BaseAsyncSocket.h"
#include "app/scripting/SocketStateObject.h"

namespace game {

// The script channel's connection to the developer's tool. It isn't made again once it has ended.
class AsyncSocketClient : public BaseAsyncSocket {
 public:
  Own<SocketStateObject> curSocketStateObject;

  void Start(const IPEndPoint& ioEndPoint) override;
  void Send(const std::string& data) override;
  void SendCallback(const std::string& error) override;
  void Receive();  // takes what has arrived since the last call, and logs what has failed
  void Close();    // and drops the texts that nobody has asked for

 private:
  OPEN_TO_SCRIPTS;

  bool mIsDamaged = false;  // what follows can't be read
};

}  // namespace game
