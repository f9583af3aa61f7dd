#pragma once

#include <string_view>
#include <vector>

#include "engine/core/text/TextForm.h"

namespace engine {

// A number that changes over time, smoothly from key to key. Before the first key and after the last it keeps
// their values.
struct Curve {
  struct Key {
    float time = 0;
    float value = 0;
    float inSlope = 0;
    float outSlope = 0;
  };
  std::vector<Key> keys;  // by time

  static Curve Linear(float startTime, float startValue, float endTime, float endValue);
  static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue);

  float Evaluate(float time) const;  // 0 without keys
};

// Keys are separated by ",". Each is "time value inSlope outSlope", or "time value" for straight lines to its
// neighbours.
template <>
struct TextForm<Curve> {
  static Curve Parse(std::string_view text);
};

}  // namespace engine
