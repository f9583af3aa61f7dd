#pragma once

#include <charconv>
#include <cmath>
#include <optional>
#include <string_view>
#include <type_traits>

namespace engine {

// A text without the white space around it and the plus sign in front.
std::string_view BareNumber(std::string_view text);

std::optional<double> ReadReal(std::string_view text);

template <class T>
requires std::is_integral_v<T> std::optional<T> ReadInteger(std::string_view text) {
  T number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error == std::errc() && end == text.data() + text.size()) return number;
  return std::nullopt;
}

// The number that a text from outside holds, whatever care it was written with: white space around it, a plus
// sign, commas between the thousands of a real. Nothing when the whole text is no number that fits the type.
// Authored files are held to the stricter ParseText.
template <class T>
requires std::is_arithmetic_v<T> std::optional<T> ReadNumber(std::string_view text) {
  if constexpr (std::is_floating_point_v<T>) {
    std::optional<double> number = ReadReal(text);
    return number && std::isfinite(T(*number)) ? std::optional(T(*number)) : std::nullopt;
  } else {
    if (std::optional<T> number = ReadInteger<T>(text)) [[likely]]
      return number;
    text = BareNumber(text);
    bool minusZero = std::is_unsigned_v<T> && ReadInteger<int64_t>(text) == 0;
    return minusZero ? T() : ReadInteger<T>(text);
  }
}

}  // namespace engine
