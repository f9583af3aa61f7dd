/*
 * Packs small numbers into a 16-bit word and takes them out again; both operations check the range
 * before WidthMask shifts by it.
 */
#include "net/codec/BitUtils.h"

#include "engine/core/Error.h"

namespace game {

static uint32_t WidthMask(int32_t begin, int32_t end) {
  // Bits 4 to 7 give (1 << 4) - 1 = 15; the width is at most 16, so the shift stays within 32
  // bits.
  return (1u << (end - begin + 1)) - 1;
}

bool BitUtils::MakeValue_16(uint16_t& word, uint32_t value, int32_t begin, int32_t end, bool bCheck) {
  if (begin < 0 || end < begin || end > 15) return false;
  uint32_t mask = WidthMask(begin, end);
  if (bCheck && (value > mask || (word & mask << begin) != 0)) return false;
  // Unchecked, the value's excess bits are dropped and the rest is merged with bits already set.
  word |= (value & mask) << begin;
  return true;
}

uint32_t BitUtils::GetValue(uint16_t& word, int32_t begin, int32_t end) {
  if (begin < 0 || end < begin || end > 15) throw engine::Error("a word has no bits {} to {}", begin, end);
  uint32_t mask = WidthMask(begin, end);
  uint32_t value = word >> begin & mask;
  // Taking bits 4 to 7 from 0xAB returns 0xA and leaves 0x0B.
  word &= ~(mask << begin);
  return value;
}

}  // namespace game
