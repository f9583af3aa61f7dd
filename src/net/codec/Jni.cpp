/*
 * Passes the library's calls on to KRV, which holds the token and the cipher, so nothing is kept
 * here.
 */
#include "net/codec/Jni.h"

namespace game {

int32_t Jni::krv_init(int32_t app_id, REGIONTYPE region) {
  return KRV::Krv_init(app_id, region);
}

void Jni::krv_encrypt(uint32_t serino, std::vector<uint8_t>& data, uint32_t len) {
  KRV::Krv_encrypt(serino, data, len);
}

void Jni::krv_decrypt(uint32_t serino, std::vector<uint8_t>& data, uint32_t len) {
  KRV::Krv_decrypt(serino, data, len);
}

const std::string& Jni::krv_get_token() {
  return KRV::Krv_get_token();
}

int32_t Jni::krv_get_status() {
  // Asks HasKey and not Krv_get_status, which calls this method and would recurse without end.
  return KRV::HasKey() ? 0 : -1;
}

}  // namespace game
