#pragma once

#include <string>

#include "engine/core/math/Curve.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {

// A tween that is authored with its object. Its target is the transform, graphic or group that it changes, so
// what is done to all tweens of that target reaches it too.
class TweenAnimation : public Component {
 public:
  // Rotate goes to the angles as they are written; Fade takes the x of the end value as the alpha of a group,
  // or else of a graphic; Shake takes it as the strength.
  enum class Kind { LocalMove, Move, AnchoredMove, Rotate, Scale, Size, Color, Fade, Shake };

  std::string id;
  Kind kind = Kind::LocalMove;
  Vector3 endValue{0};  // a change counts at once
  Color endColor{1, 1, 1, 1};
  bool relative = false;  // the end value is added to the start
  bool isFrom = false;    // it runs from the end value to where the object is
  float duration = 1;
  float delay = 0;
  Ease ease = Ease::OutQuad;
  Curve easeCurve;    // counts with Ease::Curve
  int32_t loops = 1;  // negative: for ever
  Tween::Looping looping = Tween::Looping::Restart;
  Tween::Clock clock = Tween::Clock::Game;
  bool autoPlay = true;
  Delegate<void()> onComplete;

  // Made when the component is created, and again after a kill; null when the object lacks the target.
  READABLE Tween* GetTween();
  void Play();
  void Pause();
  void Restart();
  void Rewind();
  // Sets the end value, and begins again from where the object is now.
  void ChangeEndValue(const Vector3& value);

  HIDDEN void OnCreated() override;
  HIDDEN void OnDestroyed() override;

 private:
  Tween* MakeTween();
  template <class Target, class Get, class Set>
  Tween* Animate(Target* target, Get get, Set set);

  Ref<Tween> mTween;
};

}  // namespace engine
