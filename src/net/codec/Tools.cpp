#include "net/codec/Tools.h"

#include <limits>

#include "engine/core/text/Unicode.h"

namespace game {

std::string Tools::GetIdent(const ObjID& id) {
  return id.ToString();
}

uint32_t Tools::GetHashValueCase(const std::string& text) {
  uint32_t hash = 0;
  for (char16_t unit : ToUtf16(text)) hash = hash * 5 + unit;
  return hash;
}

template <class T>
static bool Near(T a, T b) {
  constexpr T epsilon = std::numeric_limits<T>::epsilon();
  return b - epsilon < a && a < b + epsilon;
}

bool Tools::FloatEqual(float a, float b) {
  return Near(a, b);
}

bool Tools::DoubleEqual(double a, double b) {
  return Near(a, b);
}

}  // namespace game
