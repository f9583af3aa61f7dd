#pragma once

#include <cstdint>

namespace game {

// Every message that the client can send: the id that is its first byte.
class GlobalClineMsgId {
 public:
  static constexpr int32_t CLIENT_MSG_BEGIN = 0;
  static constexpr int32_t CLIENT_LOGIN = 1;
  static constexpr int32_t CLIENT_CREATE_ROLE = 2;
  static constexpr int32_t CLIENT_DELETE_ROLE = 3;
  static constexpr int32_t CLIENT_CHOOSE_ROLE = 4;
  static constexpr int32_t CLIENT_WORLD_INFO = 5;
  static constexpr int32_t CLIENT_READY = 6;
  static constexpr int32_t CLIENT_CUSTOM = 7;
  static constexpr int32_t CLIENT_REQUEST_MOVE = 8;
  static constexpr int32_t CLIENT_SELECT = 9;
  static constexpr int32_t CLIENT_SPEECH = 10;
  static constexpr int32_t CLIENT_GET_VERIFY = 11;  // not sent
  static constexpr int32_t CLIENT_RET_ENCODE = 12;
  static constexpr int32_t CLIENT_REVIVE_ROLE = 13;
  static constexpr int32_t CLIENT_SECURITY_LOGIN = 20;     // not sent
  static constexpr int32_t CLIENT_REQ_OUTLINE_STAT = 21;   // not sent
  static constexpr int32_t CLIENT_REQ_DETAIL_STAT = 22;    // not sent
  static constexpr int32_t CLIENT_REQ_REMOTE_CTRL = 23;    // not sent
  static constexpr int32_t CLIENT_STUB_MSG_TO_SERVER = 0;  // not sent
  static constexpr int32_t CLIENT_BEAT = 25;
  static constexpr int32_t CLIENT_TRACERT = 26;
};

}  // namespace game
