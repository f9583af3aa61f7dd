/*
 * Takes a packet key out of a token and runs RC4 over packets in place. Both directions end in
 * Cipher, which starts a new RC4 state from the key and the serial for each call, so no packet
 * depends on the one before it. setKey has to succeed first, as Cipher raises an Error while the
 * key is empty.
 */
#include "net/codec/KrvCipher.h"

#include <openssl/rc4.h>

#include "app/settings/ServiceKeys.h"
#include "engine/core/Error.h"
#include "engine/core/text/Base64.h"
#include "net/codec/AesCipher.h"
#include "net/codec/FirstBytes.h"

namespace game {

static constexpr size_t kLongestKey = 256;

int32_t KrvCipher::setKey(const std::string& token) {
  std::optional<std::vector<uint8_t>> cipher = DecodeBase64(token);
  if (!cipher) throw Error("the cipher token is not base64");
  std::vector<uint8_t> plain = AesCipher::Decrypt(*cipher, ServiceKeys::Get("token_key"));
  // Leaves before the assignment, so a refused token keeps the earlier key.
  if (plain.empty() || plain.size() > kLongestKey) return -1;
  key = std::move(plain);
  return 0;
}

// The key schedule adds up the key's and the serial's bytes, both repeated over the 256 steps: that is RC4's
// own schedule for a key of 256 bytes.
static void Cipher(std::span<const uint8_t> key, uint32_t serial, std::span<uint8_t> data) {
  if (key.empty()) throw Error("the packet cipher has no key");
  std::array<uint8_t, kLongestKey> mixed;
  // Serial 0x11223344 adds 0x44, 0x33, 0x22, 0x11 to the first four key bytes, then starts over;
  // the sums wrap at 256.
  for (size_t i = 0, k = 0; i < mixed.size(); ++i, k = k + 1 == key.size() ? 0 : k + 1)
    mixed[i] = uint8_t(key[k] + (serial >> i % 4 * 8));
  RC4_KEY state;
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wdeprecated-declarations"  // RC4 is what the servers speak
  RC4_set_key(&state, mixed.size(), mixed.data());
  RC4(&state, data.size(), data.data(), data.data());
#pragma clang diagnostic pop
}

void KrvCipher::Encrypt(uint32_t serino, std::span<uint8_t> data) const {
  Cipher(key, serino, data);
}

void KrvCipher::Decrypt(uint32_t serino, std::span<uint8_t> data) const {
  // With the bytes reversed, 0x11223344 adds 0x11 first.
  Cipher(key, __builtin_bswap32(serino), data);
}

void KrvCipher::Encrypt(int32_t serino, std::vector<uint8_t>& data, uint32_t len) const {
  Encrypt(uint32_t(serino), FirstBytes(std::span(data), len));
}

void KrvCipher::Decrypt(int32_t serino, std::vector<uint8_t>& data, uint32_t len) const {
  Decrypt(uint32_t(serino), FirstBytes(std::span(data), len));
}

}  // namespace game
