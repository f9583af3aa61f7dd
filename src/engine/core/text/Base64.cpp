/*
 * Converts between bytes and base64 with OpenSSL's block functions, which leave the exact sizes
 * and the strict check of the input to this code.
 */
#include "engine/core/text/Base64.h"

#include <openssl/evp.h>

namespace engine {

std::string EncodeBase64(std::span<const uint8_t> bytes) {
  // Every 3 bytes begun take 4 characters: 4 bytes need 8, and 1 more for the zero.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // the encoder ends it with a zero
  text.resize(EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()), bytes.data(), int(bytes.size())));
  return text;
}

std::optional<std::vector<uint8_t>> DecodeBase64(std::string_view text) {
  // The decoder passes over blanks and counts padding as zeros.
  size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
  // An "=" that is left in here, as in "A===", fails the check below.
  std::string_view digits = text.substr(0, text.size() - padding);
  bool sound = std::ranges::all_of(digits, [](char c) {
    return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '+' || c == '/';
  });
  if (!sound || text.size() % 4 != 0) return std::nullopt;
  std::vector<uint8_t> bytes(text.size() / 4 * 3);
  if (EVP_DecodeBlock(bytes.data(), reinterpret_cast<const uint8_t*>(text.data()), int(text.size())) < 0)
    return std::nullopt;
  // "TQ==" decodes to 3 bytes, of which the 2 from padding are cut off.
  bytes.resize(bytes.size() - padding);
  return bytes;
}

}  // namespace engine
