#pragma once

#include "engine/core/text/DelimitedText.h"

namespace game {

// By the parser that GameTools has for the type, which scripts may replace. 0 when the text is no number.
template <class Number>
Number ParseNumber(std::string_view text);

// "3,,5": each part, also an empty one.
template <class Number>
std::vector<Number> ParseNumbers(std::string_view text, std::string_view separator = ",") {
  std::vector<Number> numbers;
  for (const DelimitedText& part : DelimitedText{text, separator}.Parts())
    numbers.push_back(ParseNumber<Number>(part.text));
  return numbers;
}

// The same, but none of an empty text.
template <class Number>
std::vector<Number> ParseNumberList(std::string_view text, std::string_view separator = ",") {
  return text.empty() ? std::vector<Number>() : ParseNumbers<Number>(text, separator);
}

}  // namespace game
