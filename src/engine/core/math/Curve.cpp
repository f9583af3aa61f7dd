#include "engine/core/math/Curve.h"

#include "engine/core/math/Keys.h"

namespace engine {

static float SlopeBetween(const Curve::Key& from, const Curve::Key& to) {
  return to.time > from.time ? (to.value - from.value) / (to.time - from.time) : 0;
}

Curve Curve::Linear(float startTime, float startValue, float endTime, float endValue) {
  Curve curve = EaseInOut(startTime, startValue, endTime, endValue);
  curve.keys[0].outSlope = curve.keys[1].inSlope = SlopeBetween(curve.keys[0], curve.keys[1]);
  return curve;
}

Curve Curve::EaseInOut(float startTime, float startValue, float endTime, float endValue) {
  return {{{startTime, startValue}, {endTime, endValue}}};
}

float Curve::Evaluate(float time) const {
  if (keys.empty()) return 0;
  return BlendKeys(keys, time, [](const Key& from, const Key& to, float t) {
    // The cubic through both keys that has their slopes.
    float span = to.time - from.time, rest = 1 - t;
    return glm::mix(from.value, to.value, t * t * (3 - 2 * t)) +
           span * t * rest * (rest * from.outSlope - t * to.inSlope);
  });
}

Curve TextForm<Curve>::Parse(std::string_view text) {
  std::vector<size_t> straight;
  size_t count = 0;
  Curve curve{ParseKeys<Curve::Key>(text, [&](float time, std::string_view rest) {
    std::array<float, 3> numbers{};
    bool hasSlopes = rest.find(' ') != rest.npos;
    ParseNumbers(rest, std::span(numbers).first(hasSlopes ? 3 : 1));
    if (!hasSlopes) straight.push_back(count);
    ++count;
    return Curve::Key{time, numbers[0], numbers[1], numbers[2]};
  })};
  for (size_t i : straight) {
    if (i > 0) curve.keys[i].inSlope = SlopeBetween(curve.keys[i - 1], curve.keys[i]);
    if (i + 1 < count) curve.keys[i].outSlope = SlopeBetween(curve.keys[i], curve.keys[i + 1]);
  }
  return curve;
}

}  // namespace engine
