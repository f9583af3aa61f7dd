#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "engine/core/Markers.h"

namespace game {

// The stream cipher of the packets: RC4 whose key is mixed with the serial of each packet. The two directions
// take the serial's bytes in opposite orders, so that what one side enciphers with a serial, the other side
// deciphers with the reversed one.
class HIDDEN KrvCipher {
 public:
  // Takes the key out of a token, which is enciphered with `tokenKey`. 0, or -1 when the key has no fit
  // length.
  int32_t setKey(const std::string& token, const std::string& tokenKey);
  bool HasKey() const { return !key.empty(); }

  void Encrypt(uint32_t serino, std::span<uint8_t> data) const;
  void Decrypt(uint32_t serino, std::span<uint8_t> data) const;

 private:
  std::vector<uint8_t> key;
};

}  // namespace game
