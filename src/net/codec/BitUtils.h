#pragma once

#include <cstdint>

namespace game {

// Bit fields of a 16-bit word: the bits `begin` to `end`, both included, bit 0 the lowest.
class BitUtils {
 public:
  // Puts a value into the field. With `bCheck` it is refused when it doesn't fit or the field isn't empty.
  static bool MakeValue_16(uint16_t& word, uint32_t value, int32_t begin, int32_t end, bool bCheck);
  // Takes the field's value out of the word, which is left with the field cleared.
  static uint32_t GetValue(uint16_t& word, int32_t begin, int32_t end);
};

}  // namespace game
