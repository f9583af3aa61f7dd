#pragma once

#include <fmt/format.h>

#include <charconv>
#include <string>
#include <string_view>

#include "engine/core/Error.h"

namespace engine {

// How a value is written in authored files. Parse raises an Error for a text that is no T; a type of its own
// specialises it beside its declaration.
template <class T>
struct TextForm;

template <class T>
T ParseText(std::string_view text) {
  return TextForm<T>::Parse(text);
}

template <>
struct TextForm<std::string> {
  static std::string Parse(std::string_view text) { return std::string(text); }
};

template <>
struct TextForm<bool> {
  static bool Parse(std::string_view text) {
    if (text == "true") return true;
    if (text == "false") return false;
    throw Error("'{}' is neither true nor false", text);
  }
};

template <class T>
requires std::is_arithmetic_v<T>
struct TextForm<T> {
  static T Parse(std::string_view text) {
    T number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
      throw Error("'{}' is not a number that fits", text);
    return number;
  }
};

// Reads numbers separated by blanks into `numbers`; their count must match.
void ParseNumbers(std::string_view text, std::span<float> numbers);

}  // namespace engine
