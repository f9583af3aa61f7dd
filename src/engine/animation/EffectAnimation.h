#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace engine {

// The animated parts of authored effects. Each can start again from its beginning.
class EffectAnimation : public Component {
 public:
  void Restart();
  READABLE float PlayTime() const;  // since the start, in game time

  void OnEnabled() override;

 private:
  double mStart = 0;
};

// Walks through the pictures of a sheet, or shows a chosen one.
class SpriteSheetAnimation : public EffectAnimation {
 public:
  enum class Mode { Play = 0, Select = 4 };
  Mode mode = Mode::Play;
  int32_t selectedFrame = 0;
  float duration = 1;                           // of one walk
  Delegate<void(SpriteSheetAnimation*)> onEnd;  // of the first walk after each start
  bool isRain = false;                          // it is a splash,
  float rainAlpha = 1;                          // and as opaque as this

  void OnFrame() override;

 private:
  bool mEnded = false;
};

// Moves, scales or colours its object along curves.
class CurveAnimation : public EffectAnimation {
 public:
  float duration = 1;
  float mScale = 1;  // of its speed
};

// Moves the texture over the surface.
class TextureScrollAnimation : public EffectAnimation {};

// Makes further copies of its object while it plays, which is why such an effect can't be replayed.
class EffectDuplicator : public Component {
 public:
  int32_t count = 1;
  float interval = 1;
};

}  // namespace engine
