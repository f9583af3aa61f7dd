#pragma once

#include "app/tools/ParseNumber.h"
#include "engine/core/Error.h"
#include "engine/core/Nullable.h"
#include "engine/core/math/Math.h"
#include "engine/core/text/ReadNumber.h"

namespace game {

// A text of parts within parts, "501,2;502,1", as it stands in tables and messages.
struct HIDDEN DelimitedText {
  std::string_view text;
  std::string_view separators;  // one for each depth, the outermost first
  bool strict = false;          // a missing or malformed part raises an Error; else it reads as 0
  bool evenEmpty = false;       // an empty text is a list of one empty part, not of none

  std::vector<DelimitedText> Parts() const;  // at the first separator; a text without one is one part
  [[noreturn]] void Fail(std::string_view wanted) const;
};

// How a type reads from such a text. A type of its own specialises this beside its declaration.
template <class T>
struct DelimitedForm;

template <class T>
T ReadDelimited(std::string_view text, std::string_view separators) {
  const std::string kept(text);  // a script that replaces a parser may change the text meanwhile
  return DelimitedForm<T>::Read({kept, separators});
}

template <>
struct DelimitedForm<std::string> {
  static std::string Read(const DelimitedText& part) { return std::string(part.text); }
};

// A number that isn't strict is read by the parser that scripts may replace.
template <class T>
requires std::is_arithmetic_v<T>
struct DelimitedForm<T> {
  static T Read(const DelimitedText& part) {
    if (!part.strict) return ParseNumber<T>(part.text);
    std::optional<T> number = ReadNumber<T>(part.text);
    if (!number) part.Fail("a number that fits");
    return *number;
  }
};

template <class T>
struct DelimitedForm<std::vector<T>> {
  static std::vector<T> Read(const DelimitedText& list) {
    std::vector<T> values;
    if (list.text.empty() && !list.strict && !list.evenEmpty) return values;
    for (const DelimitedText& part : list.Parts()) values.push_back(DelimitedForm<T>::Read(part));
    return values;
  }
};

// "3,,5": a number for each part, also for the one of an empty text.
template <class Number>
std::vector<Number> ParseNumbers(std::string_view text, std::string_view separator = ",") {
  const std::string kept(text);
  return DelimitedForm<std::vector<Number>>::Read({kept, separator, false, true});
}

// Entries of a key and a value; what follows them in an entry is ignored, and so is an entry without a value.
// The last entry of a key counts.
template <class M>
requires requires {
  typename M::key_type;
  typename M::mapped_type;
}
struct DelimitedForm<M> {
  static M Read(const DelimitedText& map) {
    M values;
    if (map.text.empty() && !map.strict) return values;
    for (const DelimitedText& entry : map.Parts()) {
      std::vector<DelimitedText> parts = entry.Parts();
      if (parts.size() >= 2) {
        values.insert_or_assign(DelimitedForm<typename M::key_type>::Read(parts[0]),
                                DelimitedForm<typename M::mapped_type>::Read(parts[1]));
      } else if (map.strict) {
        entry.Fail("a key with its value");
      }
    }
    return values;
  }
};

// Nothing when the text is empty.
template <class T>
struct DelimitedForm<std::optional<T>> {
  static std::optional<T> Read(const DelimitedText& value) {
    if (value.text.empty()) return std::nullopt;
    return DelimitedForm<T>::Read(value);
  }
};

template <class T>
struct DelimitedForm<Nullable<T>> {
  static Nullable<T> Read(const DelimitedText& value) { return DelimitedForm<std::optional<T>>::Read(value); }
};

// The first numbers of the text; zero when it has fewer.
template <int size>
struct DelimitedForm<glm::vec<size, float>> {
  static glm::vec<size, float> Read(const DelimitedText& vector) {
    glm::vec<size, float> value(0);
    std::vector<DelimitedText> parts = vector.Parts();
    if (parts.size() < size_t(size)) {
      if (vector.strict) vector.Fail("a position");
      return value;
    }
    for (int i = 0; i < size; ++i) value[i] = DelimitedForm<float>::Read(parts[i]);
    return value;
  }
};

// Red, green and blue from 0 to 255; transparent black when the text has fewer parts.
template <>
struct DelimitedForm<Color> {
  static Color Read(const DelimitedText& color) {
    if (color.Parts().size() < 3 && !color.strict) return {};
    Vector3 parts = DelimitedForm<Vector3>::Read(color);
    return {parts.r / 255, parts.g / 255, parts.b / 255, 1};
  }
};

}  // namespace game
