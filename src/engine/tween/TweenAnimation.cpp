/*
 * Builds one tween from the component's authored fields and passes the controls on to it. GetTween
 * makes it on demand: MakeTween picks the target and its accessors by kind, and Animate joins them
 * to the end value. The tween is made paused and outlives its completion, so that it can be
 * restarted; it is killed with the component or when the end value is changed through
 * ChangeEndValue.
 */
#include "engine/tween/TweenAnimation.h"

#include "engine/core/math/Colors.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Graphic.h"

namespace engine {

// `get` and `set` deal in as many of the four numbers as the value has.
template <class Target, class Get, class Set>
Tween* TweenAnimation::Animate(Target* target, Get get, Set set) {
  if (!target) return nullptr;
  using T = std::remove_cvref_t<std::invoke_result_t<Get, Target&>>;
  // Read now, because a tween with isFrom moves the target away from this value a few lines below.
  T start = std::invoke(get, *target);
  // Reads the end value through `this` at each step, which is why a change of the field counts at
  // once. The conversion to T drops the numbers that the value lacks.
  auto apply = [this, target, set](const T& own, float share) {
    T other(kind == Kind::Color ? ToVector(endColor) : Vector4(endValue, 0));
    if (relative) other += own;
    // From 0 with an end value of 10, a share of 0.25 gives 2.5, or 7.5 with isFrom.
    std::invoke(set, *target, glm::mix(own, other, isFrom ? 1 - share : share));
  };
  // Puts the target at the end value at once, before any delay and even if the tween isn't played.
  if (isFrom) apply(start, 0);
  // With isFrom the target no longer stands at its start, so the value read above is used;
  // otherwise it is read when the delay is over.
  auto take = [this, target, get, start]() -> T { return isFrom ? start : std::invoke(get, *target); };
  return &Tweens::Start(*target, duration, take, apply);
}

Tween* TweenAnimation::MakeTween() {
  Transform* transform = &GetTransform();
  RectTransform* rectangle = RectTransform::Of(transform);
  auto* graphic = GetSceneObject().Get<Graphic>();
  switch (kind) {
    case Kind::LocalMove:
      return Animate(transform, &Transform::LocalPosition, &Transform::SetLocalPosition);
    case Kind::Move:
      return Animate(transform, &Transform::Position, &Transform::SetPosition);
    case Kind::AnchoredMove:
      return Animate(rectangle, &RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition);
    case Kind::Rotate:
      return Animate(transform, &Transform::LocalAngles, &Transform::SetLocalAngles);
    case Kind::Scale:
      return Animate(transform, &Transform::LocalScale, &Transform::SetLocalScale);
    case Kind::Size:
      return Animate(rectangle, &RectTransform::SizeDelta, &RectTransform::SetSizeDelta);
    case Kind::Color:
      return Animate(
          graphic, [](Graphic& of) { return ToVector(of.GetColor()); },
          [](Graphic& of, const Vector4& color) { of.SetColor(ToColor(color)); });
    case Kind::Fade: {
      // The alpha travels as a Vector2, since a Vector4 converts to that but not to a float; y is
      // ignored.
      auto setAlpha = [](auto& of, const Vector2& alpha) { of.SetAlpha(alpha.x); };
      // A group takes precedence over a graphic on the same object.
      if (auto* group = GetSceneObject().Get<CanvasGroup>())
        return Animate(
            group, [](CanvasGroup& of) { return Vector2(of.Alpha()); }, setAlpha);
      return Animate(
          graphic, [](Graphic& of) { return Vector2(of.GetColor().a); }, setAlpha);
    }
    // Uses neither relative nor isFrom, and GetTween leaves its ease alone.
    case Kind::Shake:
      return &Tweens::Shake(*transform, duration, endValue);
  }
  return nullptr;
}

Tween* TweenAnimation::GetTween() {
  if (mTween || !GetSceneObject().IsInScene()) return mTween.Get();
  mTween = MakeTween();
  if (!mTween) return nullptr;
  if (kind != Kind::Shake) mTween->SetEase(ease, easeCurve);
  // Without auto-kill the tween stays in the list when complete, and mTween stays valid for a
  // restart.
  mTween->SetDelay(delay).SetLoops(loops, looping).SetClock(clock).SetAutoKill(false);
  // A tween starts out playing, so it is held until Play.
  mTween->OnComplete({this, [this] { onComplete(); }}).Pause();
  return mTween.Get();
}

void TweenAnimation::Play() {
  if (Tween* tween = GetTween()) tween->Play();
}

void TweenAnimation::Pause() {
  if (mTween) mTween->Pause();
}

void TweenAnimation::Restart() {
  if (Tween* tween = GetTween()) tween->Restart();
}

void TweenAnimation::Rewind() {
  if (mTween) mTween->Rewind();
}

void TweenAnimation::ChangeEndValue(const Vector3& value) {
  endValue = value;
  if (!mTween) return;
  // Asked before the kill, after which the old tween no longer plays. GetTween then finds mTween
  // absent and makes a new one from where the object is now.
  bool played = mTween->IsPlaying();
  mTween->Kill();
  if (GetTween() && played) Play();
}

void TweenAnimation::OnCreated() {
  // The tween is made even without autoPlay, so that isFrom has its effect from the start.
  if (GetTween() && autoPlay) Play();
}

void TweenAnimation::OnDestroyed() {
  if (mTween) mTween->Kill();
}

}  // namespace engine
