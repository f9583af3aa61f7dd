#include "engine/tween/Tween.h"

#include "engine/scene/Time.h"

namespace engine {

float Eased(Ease ease, float time) {
  switch (ease) {
    case Ease::Linear:
      return time;
    case Ease::OutQuad:
      return time * (2 - time);
    case Ease::OutBounce: {
      // Four parabolas, each arc lower than the one before.
      constexpr float kSteepness = 7.5625f, kArc = 2.75f;
      if (time < 1 / kArc) return kSteepness * time * time;
      auto arc = [&](float middle, float height) {
        float from = time - middle / kArc;
        return kSteepness * from * from + height;
      };
      if (time < 2 / kArc) return arc(1.5f, 0.75f);
      if (time < 2.5f / kArc) return arc(2.25f, 0.9375f);
      return arc(2.625f, 0.984375f);
    }
  }
  return time;
}

Routine Tween(double seconds, Ease ease, std::function<void(float)> apply) {
  double start = Time::Game();
  for (double passed = 0; passed < seconds; passed = Time::Game() - start) {
    apply(Eased(ease, float(passed / seconds)));
    co_await NextFrame();
  }
  apply(1);
}

}  // namespace engine
