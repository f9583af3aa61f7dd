#pragma once

namespace engine {

// How a tween's progress runs; the numbers stand in scripts and authored content.
// clang-format off
enum class Ease {
  Unset = 0,  // the default, OutQuad
  Linear,
  InSine, OutSine, InOutSine,
  InQuad, OutQuad, InOutQuad,
  InCubic, OutCubic, InOutCubic,
  InQuart, OutQuart, InOutQuart,
  InQuint, OutQuint, InOutQuint,
  InExpo, OutExpo, InOutExpo,
  InCirc, OutCirc, InOutCirc,
  InElastic, OutElastic, InOutElastic,
  InBack, OutBack, InOutBack,
  InBounce, OutBounce, InOutBounce,
  Flash, InFlash, OutFlash, InOutFlash,  // there, back and there again
  Instant,
  Curve,  // a curve of the tween's own
};
// clang-format on

// The share of the way at a share of the time, 0 at 0 and 1 at 1. An unknown number is the default.
float Eased(Ease ease, float time);

}  // namespace engine
