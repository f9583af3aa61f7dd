#pragma once

#include "net/codec/KRV.h"

namespace game {

// The entry points of the publisher's native cipher library. It comes with the phone only; here KRV, which
// ciphers by itself, answers for it.
class Jni {
 public:
  static int32_t krv_init(int32_t app_id, REGIONTYPE region);
  static void krv_encrypt(uint32_t serino, std::vector<uint8_t>& data, uint32_t len);
  static void krv_decrypt(uint32_t serino, std::vector<uint8_t>& data, uint32_t len);
  static const std::string& krv_get_token();
  static int32_t krv_get_status();  // 0 once there is a key, -1 before
};

}  // namespace game
