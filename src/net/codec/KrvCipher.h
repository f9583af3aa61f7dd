#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// The stream cipher of the packets: RC4 whose key is mixed with the serial of each packet. The two directions
// take the serial's bytes in opposite orders, so that what one side enciphers with a serial, the other side
// deciphers with the reversed one.
class KrvCipher : public engine::Object {
 public:
  // Takes the key out of a token, which is enciphered with one of the service keys. 0, or -1 when the key has
  // no fit length.
  int32_t setKey(const std::string& token);
  bool HasKey() const { return !key.empty(); }

  HIDDEN void Encrypt(uint32_t serino, std::span<uint8_t> data) const;
  HIDDEN void Decrypt(uint32_t serino, std::span<uint8_t> data) const;
  // The first `len` bytes.
  void Encrypt(int32_t serino, std::vector<uint8_t>& data, uint32_t len) const;
  void Decrypt(int32_t serino, std::vector<uint8_t>& data, uint32_t len) const;

 private:
  OPEN_TO_SCRIPTS;

  Nullable<std::vector<uint8_t>> key;
};

}  // namespace game
