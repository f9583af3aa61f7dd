#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// The text that stands for none where a `const std::string&` is handed on: empty to the client's code, and
// nil to scripts.
inline const std::string kAbsentText;
inline const std::vector<uint8_t> kAbsentBytes;

// An operation gets these where a script gives nil.
inline bool IsAbsent(const std::string& text) {
  return &text == &kAbsentText;
}
inline bool IsAbsent(const std::vector<uint8_t>& bytes) {
  return &bytes == &kAbsentBytes;
}

}  // namespace engine
