#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "engine/core/Object.h"

namespace game {

class UserSock;

// Whom a game socket tells, from its ProcessMessage, what has happened to it. Scripts may implement it.
class IUserSockCallee : public engine::Object {
 public:
  virtual void OnSockConnected(UserSock& sock, const std::string& addr, int32_t port) = 0;
  virtual void OnSockConnectFail(UserSock& sock, const std::string& addr, int32_t port) = 0;
  // One whole message.
  virtual void OnSockReceive(UserSock& sock, std::span<const uint8_t> data, int32_t size) = 0;
  virtual void OnSockSend(UserSock& sock, int32_t size) = 0;
  virtual void OnSockClose(UserSock& sock) = 0;
  virtual void OnSockLog(UserSock& sock, const std::string& msg) = 0;
  virtual void OnSockError(UserSock& sock, int32_t error_type, const std::string& error_msg) = 0;
};

}  // namespace game
