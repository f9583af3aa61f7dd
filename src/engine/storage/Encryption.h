#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

// Authenticated encryption, AES-256 in GCM mode: what was changed or was encrypted with another key is
// refused.
class Encryption {
 public:
  static constexpr size_t kKeySize = 32;

  static std::string MakeKey();
  static std::string Encrypt(std::string_view text, std::string_view key);
  static std::string Decrypt(std::string_view bytes, std::string_view key);
};

}  // namespace engine
