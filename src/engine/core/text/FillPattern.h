#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/core/Value.h"

namespace engine {

// Fills the placeholders of a text from the text tables: {0} is the first value as it is, {0:N1} with grouped
// thousands and 1 decimal, {0:F1} and {0:0.0} with 1 decimal, {0:D2} and {0:00} with at least 2 digits,
// {0:0.##} with at most 2 decimals, {0:X2} in hexadecimal, {0:P0} and {0:0%} in percent; {0,5} is filled up
// with blanks before it to 5 characters, {0,-5} behind it. Two braces stand for one. A placeholder without a
// value stays as it is.
std::string FillPattern(std::string_view pattern, std::span<const Value> values);

// A number with exactly so many decimals. Halves are rounded away from zero, in the number as people read it:
// 1.005 becomes 1.01.
struct NumberFormat {
  int digits = 1;  // before the decimal point, at least
  int decimals = 0;
  bool grouped = false;
};
std::string FormatNumber(const Value& number, const NumberFormat& format);

}  // namespace engine
