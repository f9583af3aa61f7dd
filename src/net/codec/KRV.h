#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "engine/core/Markers.h"
#include "net/codec/KrvCipher.h"

namespace game {

enum class REGIONTYPE : int32_t { CN = 1, SG = 2, US = 3 };

// The packet cipher of this client. For the main thread.
class KRV {
 public:
  // Sets the key up from the token in the service keys: 0, or -1 when the key has no fit length. Neither
  // argument affects it.
  static int32_t Krv_init(int32_t app_id, REGIONTYPE region);
  static int32_t Krv_get_status();  // that of the native library
  HIDDEN static bool HasKey() { return mKrvCipher && mKrvCipher->HasKey(); }

  HIDDEN static void Krv_encrypt(uint32_t serino, std::span<uint8_t> data);
  HIDDEN static void Krv_decrypt(uint32_t serino, std::span<uint8_t> data);
  // The first `len` bytes.
  static void Krv_encrypt(uint32_t serino, std::vector<uint8_t>& data, uint32_t len);
  static void Krv_decrypt(uint32_t serino, std::vector<uint8_t>& data, uint32_t len);
  static const std::string& Krv_get_token();

 private:
  OPEN_TO_SCRIPTS;

  static inline Own<KrvCipher> mKrvCipher;  // none before the key is set up
  static inline std::string mToken;
};

}  // namespace game
