/*
 * Keeps one token and one cipher that all callers share. Krv_init has to come before any
 * ciphering, since that goes straight to the cipher made there.
 */
#include "net/codec/KRV.h"

#include "app/settings/ServiceKeys.h"
#include "net/codec/Jni.h"

namespace game {

int32_t KRV::Krv_init(int32_t, REGIONTYPE) {
  // Fetched only while empty: a repeated init keeps the token but sets it on a new cipher.
  if (mToken.empty()) mToken = ServiceKeys::Get("token");
  mKrvCipher = Make<KrvCipher>();
  return mKrvCipher->setKey(mToken);
}

int32_t KRV::Krv_get_status() {
  return Jni::krv_get_status();
}

void KRV::Krv_encrypt(uint32_t serino, std::span<uint8_t> data) {
  mKrvCipher->Encrypt(serino, data);
}

void KRV::Krv_decrypt(uint32_t serino, std::span<uint8_t> data) {
  mKrvCipher->Decrypt(serino, data);
}

void KRV::Krv_encrypt(uint32_t serino, std::vector<uint8_t>& data, uint32_t len) {
  mKrvCipher->Encrypt(int32_t(serino), data, len);
}

void KRV::Krv_decrypt(uint32_t serino, std::vector<uint8_t>& data, uint32_t len) {
  mKrvCipher->Decrypt(int32_t(serino), data, len);
}

const std::string& KRV::Krv_get_token() {
  return mToken;
}

}  // namespace game
