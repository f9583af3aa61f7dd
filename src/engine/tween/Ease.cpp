/*
 * Turns a share of the time into a share of the way. Eased settles the ends and the special
 * numbers first, then splits the rest into a family and one of three forms, which it derives from
 * EaseIn. The flashes go through Flashed, which calls Eased again with a simpler ease. No state is
 * kept.
 */
#include "engine/tween/Ease.h"

#include <numbers>

namespace engine {

namespace {

// In the order of the triples in Ease, since Eased casts a triple's index to it.
enum class EaseFamily { Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Elastic, Back, Bounce };

// Four parabolas, each arc lower than the one before.
float BounceOut(float time) {
  // The steepness is 2.75 squared, so the arcs meet at 1: at time 2 / 2.75 the second gives 0.25 +
  // 0.75.
  constexpr float kSteepness = 7.5625f, kArc = 2.75f;
  auto arc = [&](float middle, float height) {
    float from = time - middle / kArc;
    return kSteepness * from * from + height;
  };
  if (time < 1 / kArc) return arc(0, 0);
  if (time < 2 / kArc) return arc(1.5f, 0.75f);
  if (time < 2.5f / kArc) return arc(2.25f, 0.9375f);
  return arc(2.625f, 0.984375f);
}

// The other two forms follow from this one. As a half of in-and-out, the two that overshoot do so by more.
float EaseIn(EaseFamily family, float t, bool half) {
  constexpr float kPi = std::numbers::pi_v<float>;
  switch (family) {
    case EaseFamily::Sine:
      return 1 - std::cos(t * kPi / 2);
    case EaseFamily::Quad:
      return t * t;
    case EaseFamily::Cubic:
      return t * t * t;
    case EaseFamily::Quart:
      return t * t * t * t;
    case EaseFamily::Quint:
      return t * t * t * t * t;
    case EaseFamily::Expo:
      return std::exp2(10 * (t - 1));
    case EaseFamily::Circ:
      return 1 - std::sqrt(1 - t * t);
    case EaseFamily::Elastic:
      return std::exp2(10 * (t - 1)) * std::cos((t - 1) * 2 * kPi / (half ? 0.45f : 0.3f));
    case EaseFamily::Back: {
      float overshoot = half ? 2.5949095f : 1.70158f;
      return t * t * ((overshoot + 1) * t - overshoot);
    }
    default:
      return 1 - BounceOut(1 - t);
  }
}

float Flashed(Ease ease, float time) {
  constexpr Ease kOfEachFlash[] = {Ease::Linear, Ease::InQuad, Ease::OutQuad, Ease::InOutQuad};
  float passes = time * 3;
  // Up, down and up again: time 0.5 gives 1.5 passes and so 0.5, time 2/3 gives 0.
  return Eased(kOfEachFlash[int(ease) - int(Ease::Flash)], passes < 1 ? passes : std::abs(passes - 2));
}

}  // namespace

float Eased(Ease ease, float time) {
  // Written so that NaN gives 0 too.
  if (!(time > 0)) return 0;
  if (time >= 1 || ease == Ease::Instant) return 1;
  if (ease == Ease::Linear) return time;
  if (ease >= Ease::Flash && ease <= Ease::InOutFlash) return Flashed(ease, time);
  // Unset and Curve land here as well; a tween whose curve has no keys thus runs as OutQuad.
  if (ease < Ease::InSine || ease > Ease::InOutBounce) ease = Ease::OutQuad;

  // InOutCubic is 10, so its number is 8: family 2, Cubic, and remainder 2, in-and-out.
  int number = int(ease) - int(Ease::InSine);
  auto family = EaseFamily(number / 3);
  if (number % 3 == 0) return EaseIn(family, time, false);
  if (number % 3 == 1) return 1 - EaseIn(family, 1 - time, false);
  return time < 0.5f ? EaseIn(family, 2 * time, true) / 2 : 1 - EaseIn(family, 2 - 2 * time, true) / 2;
}

}  // namespace engine
