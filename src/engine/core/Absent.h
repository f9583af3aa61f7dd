#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// For a lookup that returns a reference: empty to the client's code, and nil to scripts. What returns a copy
// says "absent" with std::optional.
inline const std::string kAbsentText;
inline const std::vector<uint8_t> kAbsentBytes;

inline std::optional<std::string> UnlessAbsent(const std::string& found) {
  return &found == &kAbsentText ? std::nullopt : std::optional(found);
}

}  // namespace engine
