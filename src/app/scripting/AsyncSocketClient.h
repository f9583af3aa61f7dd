#pragma once

#include "app/scripting/BaseAsyncSocket.h"
#include "app/scripting/SocketStateObject.h"

namespace game {

// The script channel's connection to the developer's tool. It isn't made again once it has ended.
class HIDDEN AsyncSocketClient : public BaseAsyncSocket,
                                 public std::enable_shared_from_this<AsyncSocketClient> {
 public:
  ~AsyncSocketClient() override;

  void Start(const asio::ip::tcp::endpoint& ioEndPoint) override;
  void Send(const std::string& data) override;
  void SendCallback(const std::error_code& error) override;
  void Close();

 private:
  void Receive();

  std::shared_ptr<SocketStateObject> curSocketStateObject;
};

}  // namespace game
