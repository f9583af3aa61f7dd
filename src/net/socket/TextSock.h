#pragma once

#include <functional>

#include "net/socket/TcpSock.h"

namespace game {

class VarList;

// Asks the text server where the game server is: lines of text both ways, an answer a value list. Made for
// one exchange. The three callbacks run on the I/O thread, so they take notes at most; the list given to the
// third is gone after the call.
class HIDDEN TextSock : public TcpSock {
 public:
  using OnConnected = std::function<void(TextSock& textSock)>;
  using OnConnectFailed = std::function<void(TextSock& textSock)>;
  using OnRecieveData = std::function<void(TextSock& textSock, VarList& args)>;

  // A server that ends the connection without an answer counts as a failed connect.
  TextSock(OnConnected onConnected, OnConnectFailed onConnectFailed, OnRecieveData onRecieveData);

  bool Connect(const std::string& addr, int32_t port);
  bool Send(const std::string& strSendInfo);  // false before the connection is made
  bool Disconnect();
  bool Close();

  // Takes bytes from the server; true when they completed a line. What follows the line is dropped.
  bool RecieveData(std::span<const uint8_t> data);

 private:
  void OnConnectEnded(bool connected) override;
  bool OnReceived(const Connection& from, std::span<const uint8_t> bytes) override;
  void OnEnded() override;

  OnConnected monConnected;
  OnConnectFailed monConnectFailed;
  OnRecieveData monRecieve;
  std::string mBuffer;  // the line so far
  bool mAnswered = false;
};

}  // namespace game
