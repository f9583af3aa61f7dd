#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/classes/ValueType.h"

// Before a field: scripts read nil while the text, list or map is empty, unless a script has emptied it. To
// the client's code it is like any other.
#define NIL_WHEN_EMPTY [[clang::annotate("nil when empty")]]

namespace engine {

// For a lookup that returns a reference: empty to the client's code, and nil to scripts. What returns a copy
// says "absent" with std::optional.
inline const std::string kAbsentText;
inline const std::vector<uint8_t> kAbsentBytes;

// Also what an operation gets where a script gives nil for a text.
inline bool IsAbsent(const std::string& text) {
  return &text == &kAbsentText;
}
inline std::optional<std::string> UnlessAbsent(const std::string& found) {
  return IsAbsent(found) ? std::nullopt : std::optional(found);
}

// The type of a field with that mark: like an optional's, but always there.
template <class T>
requires std::same_as<T, std::string> || value_type::Convertible<T>
inline constexpr ValueType kNilWhenEmpty = [] {
  ValueType type = value_type::Make<T>();
  type.present = &kValueType<T>;
  return type;
}();

}  // namespace engine
