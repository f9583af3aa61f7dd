/*
 * Leads each number type to a GameTools parser, copying the view into a string for it; the two
 * unsigned types without a parser of their own narrow a wider result.
 */
#include "app/tools/ParseNumber.h"

#include "app/tools/GameTools.h"

namespace game {

template <>
int ParseNumber(std::string_view text) {
  return GameTools::IntParse(std::string(text));
}

// Larger values wrap around: 65537 becomes 1.
template <>
uint16_t ParseNumber(std::string_view text) {
  return uint16_t(ParseNumber<int>(text));
}

// Goes through 64 bits, as 4000000000 fits uint32_t but not int.
template <>
uint32_t ParseNumber(std::string_view text) {
  return uint32_t(ParseNumber<int64_t>(text));
}

template <>
int64_t ParseNumber(std::string_view text) {
  return GameTools::LongParse(std::string(text));
}

template <>
int16_t ParseNumber(std::string_view text) {
  return GameTools::ShortParse(std::string(text));
}

template <>
uint8_t ParseNumber(std::string_view text) {
  return GameTools::ByteParse(std::string(text));
}

template <>
double ParseNumber(std::string_view text) {
  return GameTools::DoubleParse(std::string(text));
}

template <>
float ParseNumber(std::string_view text) {
  return GameTools::FloatParse(std::string(text));
}

}  // namespace game
