#pragma once

#include <fmt/format.h>

#include <charconv>
#include <string>
#include <string_view>
#include <vector>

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
requires requires(T& number) {
  std::from_chars(nullptr, nullptr, number);
}
struct TextForm<T> {
  static T Parse(std::string_view text) {
    T number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
      throw Error("'{}' is not a number that fits", text);
    return number;
  }
};

// A list's elements are separated by ";".
template <class T>
requires requires(std::string_view text) {
  TextForm<T>::Parse(text);
}
struct TextForm<std::vector<T>> {
  static std::vector<T> Parse(std::string_view text) {
    std::vector<T> values;
    while (!text.empty()) {
      size_t end = std::min(text.find(';'), text.size());
      values.push_back(ParseText<T>(text.substr(0, end)));
      text.remove_prefix(std::min(end + 1, text.size()));
    }
    return values;
  }
};

// Reads numbers separated by blanks into `numbers`; their count must match.
void ParseNumbers(std::string_view text, std::span<float> numbers);

}  // namespace engine
