#pragma once

#include <string_view>
#include <vector>

#include "engine/core/math/Math.h"

namespace engine {

// A colour that changes evenly from key to key, as a rule between the times 0 and 1.
struct Gradient {
  struct Key {
    float time = 0;
    Color color;
  };
  std::vector<Key> keys;  // by time

  Color Evaluate(float time) const;  // white without keys
};

// Keys are separated by ",", each "time r g b a".
template <>
struct TextForm<Gradient> {
  static Gradient Parse(std::string_view text);
};

}  // namespace engine
