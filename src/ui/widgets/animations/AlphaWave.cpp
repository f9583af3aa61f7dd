/*
 * Counts frames and, each time `frame` of them have passed, gives all the images one random alpha.
 * The colour is otherwise white, which replaces their own tint.
 */
#include "ui/widgets/animations/AlphaWave.h"

#include "engine/core/math/Random.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Image.h"

namespace game {

void AlphaWave::OnFirstFrame() {
  PATCHABLE(this);
  if (images.empty()) return;
  color = {1, 1, 1, 1};
  curFrame = 0;
}

void AlphaWave::OnFrame() {
  PATCHABLE(this);
  if (images.empty()) return;
  // A `frame` of 0 stops the flicker.
  if (frame == 0 || (curFrame += Time::UsualFramesPassed()) < frame) return;
  curFrame = 0;
  color.a = Random::Range(0.0f, 1.0f);
  for (const Ref<Image>& image : images)
    if (image) image->SetColor(color);
}

}  // namespace game
