#pragma once

#include <cstdint>
#include <string>

namespace game {

// An error of a socket as a value. The library itself reports errors through IUserSockCallee.
struct SockError {
  int32_t m_nType = 0;
  std::string m_sMsg;

  int32_t GetErrorType() const { return m_nType; }
  const std::string& GetErrorMsg() const { return m_sMsg; }
};

}  // namespace game
