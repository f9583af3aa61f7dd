/*
 * Stateless helpers for ids, text hashes and comparisons of floating-point numbers.
 */
#include "net/codec/Tools.h"

#include "engine/core/text/Unicode.h"

namespace game {

std::string Tools::GetIdent(const ObjID& id) {
  return id.ToString();
}

uint32_t Tools::GetHashValueCase(const std::string& text) {
  uint32_t hash = 0;
  // Goes by UTF-16 units, not bytes, and wraps at 32 bits: "ab" gives 97 * 5 + 98 = 583.
  for (char16_t unit : ToUtf16(text)) hash = hash * 5 + unit;
  return hash;
}

bool Tools::FloatEqual(float a, float b) {
  return b - FLT_EPSILON_ < a && a < b + FLT_EPSILON_;
}

bool Tools::DoubleEqual(double a, double b) {
  return b - DBL_EPSILON_ < a && a < b + DBL_EPSILON_;
}

}  // namespace game
