#pragma once

#include <algorithm>

#include "engine/core/math/Math.h"

namespace engine {

inline constexpr Color kWhite{1, 1, 1, 1};
inline constexpr Color kBlack{0, 0, 0, 1};

inline Vector4 ToVector(const Color& color) {
  return {color.r, color.g, color.b, color.a};
}
inline Color ToColor(const Vector4& channels) {
  return {channels.r, channels.g, channels.b, channels.a};
}

// Channel by channel, alpha too.
inline Color Tinted(const Color& color, const Color& tint) {
  return ToColor(ToVector(color) * ToVector(tint));
}
// A share outside 0 to 1 counts as the nearer end.
inline Color Mixed(const Color& from, const Color& to, float share) {
  return ToColor(ToVector(from) + (ToVector(to) - ToVector(from)) * std::clamp(share, 0.0f, 1.0f));
}

}  // namespace engine
