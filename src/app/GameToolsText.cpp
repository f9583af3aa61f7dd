/*
 * Builds texts from values, with a table of ready-made texts for small integers that Init fills.
 */
#include "app/GameTools.h"

namespace game {

namespace {

constexpr int kLargestCachedInt = 500;

}  // namespace

void GameTools::Init() {
  // Emptied first, so that a repeated Init doesn't shift the indices.
  mIntString.clear();
  for (int i = -kLargestCachedInt; i <= kLargestCachedInt; ++i) mIntString.push_back(fmt::format("{}", i));
}

std::string GameTools::StringBuilder(const ValueList& args) {
  sb.clear();
  for (const Value& value : args) {
    if (value.GetKind() == Value::Kind::Text) {
      sb += value.AsText();
    } else {
      sb += value.ToText();
    }
  }
  return sb;
}

bool GameTools::StartsWidth(const std::string& str, const std::string& arg, bool needToLower) {
  if (!needToLower) return str.starts_with(arg);
  // Only str is lowered, so arg must already be lower case: "ABc" starts with "ab" but not with
  // "AB". A str shorter than arg never matches.
  return std::ranges::equal(std::string_view(str).substr(0, arg.size()), arg,
                            [](char a, char b) { return tolower(uint8_t(a)) == uint8_t(b); });
}

std::string GameTools::Vector3StringF2(const Vector3& v) {
  return fmt::format("{:.2f},{:.2f},{:.2f}", v.x, v.y, v.z);
}

std::string GameTools::Int2String(int value) {
  // Widened because the smallest int has no positive counterpart. The offset maps -500 to index 0
  // and 7 to 507.
  if (std::abs(int64_t(value)) <= kLargestCachedInt && !mIntString.empty())
    return mIntString[value + kLargestCachedInt];
  return fmt::format("{}", value);
}

}  // namespace game
