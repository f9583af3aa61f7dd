#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "engine/core/Markers.h"

namespace game {

class UserSock;

// Whom a game socket tells what happens to it: on the main thread, apart from sends and errors, which are
// told on the thread where they happen.
class HIDDEN IUserSockCallee {
 public:
  virtual ~IUserSockCallee() = default;
  virtual void OnSockConnected(UserSock& sock, const std::string& addr, int32_t port) = 0;
  virtual void OnSockConnectFail(UserSock& sock, const std::string& addr, int32_t port) = 0;
  virtual void OnSockReceive(UserSock& sock, std::span<const uint8_t> data) = 0;  // one whole message
  virtual void OnSockSend(UserSock& sock, int32_t size) = 0;
  virtual void OnSockClose(UserSock& sock) = 0;
  virtual void OnSockLog(UserSock& sock, const std::string& msg) = 0;
  virtual void OnSockError(UserSock& sock, int32_t error_type, const std::string& error_msg) = 0;
};

}  // namespace game
