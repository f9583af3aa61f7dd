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
class KrvCipher {
 public:
  // Takes the key out of a token, which is enciphered with `tokenKey`. 0, or -1 when the key has no fit
  // length.
  int32_t setKey(const std::string& token, const std::string& tokenKey);
  bool HasKey() const { return !key.empty(); }

  HIDDEN void Encrypt(uint32_t serino, std::span<uint8_t> data) const;
  HIDDEN void Decrypt(uint32_t serino, std::span<uint8_t> data) const;
  // The first `len` bytes.
  void Encrypt(int32_t serino, std::vector<uint8_t>& data, uint32_t len) const;
  void Decrypt(int32_t serino, std::vector<uint8_t>& data, uint32_t len) const;

 private:
  std::vector<uint8_t> key;
};

}  // namespace game
