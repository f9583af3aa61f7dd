#pragma once

#include <span>

#include "engine/core/Delegate.h"
#include "net/socket/TcpSock.h"

namespace game {

class TextSock;
class VarList;

using OnConnected = engine::Delegate<void(TextSock& textSock)>;
using OnConnectFailed = engine::Delegate<void(TextSock& textSock)>;
using OnRecieveData = engine::Delegate<void(TextSock& textSock, VarList& args)>;

// Asks the text server where the game server is: lines of text both ways, an answer a value list. Made for
// one exchange. It calls back between frames; the list given to the third callback is gone after the call.
class TextSock : public TcpSock {
 public:
  // A server that ends the connection without an answer counts as a failed connect.
  TextSock(const OnConnected& onConnected, const OnConnectFailed& onConnectFailed,
           const OnRecieveData& onRecieveData);
  ~TextSock() override;

  bool Connect(const std::string& addr, int32_t port);
  bool Send(const std::string& strSendInfo);  // false before the connection is made
  bool StartReceive();                        // it receives by itself: whether there is a connection
  bool Disconnect();
  bool Close();

  // Takes bytes from the server; true when they completed a line. What follows the line is dropped.
  bool RecieveData(std::span<const uint8_t> data);
  bool RecieveData(std::span<const uint8_t> data, int32_t iSize);

  void ProcessMessage();  // tells of what has happened; each frame does so from a connect to the close

 private:
  OPEN_TO_SCRIPTS;

  bool SendData(const std::string& data);  // with the end of its line
  void FollowFrames(bool follow);
  READABLE int32_t miIndex() const { return int32_t(mBuffer.size()); }

  OnConnected monConnected;
  OnConnectFailed monConnectFailed;
  OnRecieveData monRecieve;
  std::string mBuffer;  // the line so far
  bool mAnswered = false;
};

}  // namespace game
