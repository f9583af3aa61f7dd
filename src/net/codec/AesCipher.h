#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

// AES in CBC mode with PKCS#7 padding. The 16 bytes in front of the ciphertext are its initialisation vector;
// the key is a text of 16, 24 or 32 bytes. Raises an Error for what can't be deciphered.
class AesCipher {
 public:
  static std::vector<uint8_t> Encrypt(std::span<const uint8_t> plain, const std::string& key);
  static std::vector<uint8_t> Decrypt(std::span<const uint8_t> cipher, const std::string& key);
};

}  // namespace game
