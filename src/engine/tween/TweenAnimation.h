#pragma once

#include "engine/animation/EffectAnimation.h"
#include "engine/tween/Tween.h"

namespace engine {

// A tween that is authored with its object.
class TweenAnimation : public EffectAnimation {
 public:
  float duration = 1;
  Ease ease = Ease::OutQuad;
};

}  // namespace engine
