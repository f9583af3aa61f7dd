#pragma once

#include <vector>

#include "net/socket/IPEndPoint.h"
#include "net/socket/TcpSock.h"

namespace game {

// The state of one connection of the script channel.
class SocketStateObject : public TcpSock {
 public:
  static constexpr int BufferSize = 262144;

  READABLE TcpSock* workSocket();  // null once it is closed
  std::vector<uint8_t> sendBuffer = std::vector<uint8_t>(BufferSize);
  std::vector<uint8_t> buffer = std::vector<uint8_t>(BufferSize);  // begins with what was received last

  bool Connect(const IPEndPoint& ioEndPoint);
  bool Send(int size);                    // the first bytes of sendBuffer
  int Receive();                          // into the buffer: how many bytes have arrived
  std::vector<std::string> TakeFaults();  // the texts of the errors since the last call
  void Dispose();                         // closes the connection
};

}  // namespace game
