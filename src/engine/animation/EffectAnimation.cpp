/*
 * Measures play time from the last restart and reports the end of a walk once.
 */
#include "engine/animation/EffectAnimation.h"

#include "engine/scene/Time.h"

namespace engine {

void EffectAnimation::OnEnabled() {
  Restart();
}

void EffectAnimation::Restart() {
  mStart = Time::Game();
}

float EffectAnimation::PlayTime() const {
  return float(Time::Game() - mStart);
}

void SpriteSheetAnimation::OnFrame() {
  // A frame below duration, as after a restart, clears the flag and so arms onEnd again.
  bool hadEnded = std::exchange(mEnded, PlayTime() >= duration);
  if (mEnded && !hadEnded) onEnd(this);
}

}  // namespace engine
