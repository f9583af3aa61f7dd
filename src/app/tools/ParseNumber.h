#pragma once

#include <cstdint>
#include <string_view>

namespace game {

// By the parser that GameTools has for the type, which scripts may replace. 0 when the text is no number.
template <class Number>
Number ParseNumber(std::string_view text);
template <>
int ParseNumber(std::string_view text);
template <>
uint16_t ParseNumber(std::string_view text);
template <>
uint32_t ParseNumber(std::string_view text);
template <>
int64_t ParseNumber(std::string_view text);
template <>
int16_t ParseNumber(std::string_view text);
template <>
uint8_t ParseNumber(std::string_view text);
template <>
double ParseNumber(std::string_view text);
template <>
float ParseNumber(std::string_view text);

}  // namespace game
