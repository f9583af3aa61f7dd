/*
 * Starts, steers and ends engine tweens on a target that the caller names. The starting methods
 * hand target, goal and duration to Tweens and then set ease, delay, clock or callback on the
 * tween that comes back. No tween is kept here, so DoKill, DoPause and their like find theirs by
 * the target alone. The last methods deal with authored TweenAnimation components instead: they
 * look them up or give one a new goal.
 */
#include "ui/widgets/tweens/TweenManager.h"

#include "engine/render/TrailRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenAnimation.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"

namespace game {

void TweenManager::OnCreated() {
  PATCHABLE(this);
  // The component created last is the one that Instance names.
  Instance = this;
}

void TweenManager::DoLocalMove(RectTransform& rectT, float x, float y, float duration) {
  PATCHABLE(this, rectT, x, y, duration);
  // The goal's z is 0, here and in the other overloads, so an object at local depth 5 slides to
  // depth 0 as well. No ease is set, which leaves the engine's default.
  Tweens::LocalMove(rectT, {x, y, 0}, duration);
}

void TweenManager::DoLocalMove(RectTransform& rectT, float x, float y, float duration, Ease ease,
                               const Callback& cb) {
  PATCHABLE(this, rectT, x, y, duration, ease, cb);
  Tweens::LocalMove(rectT, {x, y, 0}, duration).SetEase(ease).OnComplete(cb);
}

void TweenManager::DoLocalMove(RectTransform& rectT, float x, float y, float duration, const Callback& cb) {
  PATCHABLE(this, rectT, x, y, duration, cb);
  // A caller who gives a callback but no ease gets constant speed, unlike the short overload,
  // which leaves the ease alone.
  Tweens::LocalMove(rectT, {x, y, 0}, duration).SetEase(Ease::Linear).OnComplete(cb);
}

void TweenManager::DoMove(RectTransform& rectT, float x, float y, float z, float duration) {
  PATCHABLE(this, rectT, x, y, z, duration);
  // Unlike DoLocalMove, this takes the z of the goal from the caller.
  Tweens::Move(rectT, {x, y, z}, duration);
}

void TweenManager::DOAnchorPos(RectTransform& rectT, float x, float y, float duration, const Callback& cb,
                               Ease ease) {
  PATCHABLE(this, rectT, x, y, duration, cb, ease);
  // The clock is set here and in no other starter, so a change of ease or duration elsewhere
  // doesn't show how this one advances.
  Tweens::AnchoredMove(rectT, {x, y}, duration).SetEase(ease).SetClock(Tween::Clock::Physics).OnComplete(cb);
}

void TweenManager::DOScale(RectTransform& rectT, float scaleVal, float duration, const Callback& cb,
                           Ease ease) {
  PATCHABLE(this, rectT, scaleVal, duration, cb, ease);
  // One factor serves all three axes: 1.5 becomes the goal (1.5, 1.5, 1.5).
  Tweens::Scale(rectT, Vector3(scaleVal), duration).SetEase(ease).OnComplete(cb);
}

void TweenManager::DOScale(RectTransform& rectT, const Vector3& scaleVal, float duration, const Callback& cb,
                           Ease ease) {
  PATCHABLE(this, rectT, scaleVal, duration, cb, ease);
  Tweens::Scale(rectT, scaleVal, duration).SetEase(ease).OnComplete(cb);
}

// Does the same as the overload before it; only the order of the last two arguments differs, so
// calls written either way resolve.
void TweenManager::DOScale(RectTransform& rectT, const Vector3& scaleVal, float duration, Ease ease,
                           const Callback& cb) {
  PATCHABLE(this, rectT, scaleVal, duration, ease, cb);
  Tweens::Scale(rectT, scaleVal, duration).SetEase(ease).OnComplete(cb);
}

void TweenManager::DoLocalRotate(RectTransform& rectT, float x, float y, float z, float duration,
                                 const Callback& cb, Ease ease) {
  PATCHABLE(this, rectT, x, y, z, duration, cb, ease);
  // The mode is fixed to Shortest; a caller who needs another way of turning uses LocalRotate.
  Tweens::LocalRotate(rectT, {x, y, z}, duration, RotateMode::Shortest).SetEase(ease).OnComplete(cb);
}

void TweenManager::LocalRotate(RectTransform& rectT, float x, float y, float z, float duration,
                               const Callback& cb, Ease ease, RotateMode mode) {
  PATCHABLE(this, rectT, x, y, z, duration, cb, ease, mode);
  Tweens::LocalRotate(rectT, {x, y, z}, duration, mode).SetEase(ease).OnComplete(cb);
}

void TweenManager::DOShakePosition(RectTransform& rectT, float duration, float strength, int vibrato,
                                   float randomness, bool snapping, bool fadeOut) {
  PATCHABLE(this, rectT, duration, strength, vibrato, randomness, snapping, fadeOut);
  // The one strength counts for all three axes. No callback is taken, so a caller who must know
  // the end has to time it by the duration.
  Tweens::Shake(rectT, duration, Vector3(strength), vibrato, randomness, fadeOut).SetSnapping(snapping);
}

void TweenManager::DoWidthAndHeight(RectTransform& rect, float w, float h, float duration, float delay,
                                    const Callback& call) {
  PATCHABLE(this, rect, w, h, duration, delay, call);
  // The delay comes before the duration: with a delay of 0.5 and a duration of 2, the callback is
  // due 2.5 seconds after the call.
  Tweens::Resize(rect, {w, h}, duration).SetDelay(delay).OnComplete(call);
}

void TweenManager::DOColor(Text& text, float duration, const Color& color, const Callback& cb) {
  PATCHABLE(this, text, duration, color, cb);
  Tweens::Tint(text, color, duration).OnComplete(cb);
}
void TweenManager::DOColor(Image& Img, float duration, const Color& color, const Callback& cb) {
  PATCHABLE(this, Img, duration, color, cb);
  Tweens::Tint(Img, color, duration).OnComplete(cb);
}
void TweenManager::DOColorMath(Image& Img, float duration, const Color& color, const Callback& cb) {
  PATCHABLE(this, Img, duration, color, cb);
  // Works exactly as DOColor does for an image, so a change to one probably belongs in both.
  Tweens::Tint(Img, color, duration).OnComplete(cb);
}
void TweenManager::DoFade(CanvasGroup& group, float duration, float delay) {
  PATCHABLE(this, group, duration, delay);
  // The goal is fixed at 1 and the fade begins at the alpha that the group has, so a group that
  // should fade in from nothing must be set to 0 beforehand.
  Tweens::Fade(group, 1, duration).SetDelay(delay);
}
void TweenManager::DoText(Text& text, const std::string& str, float time) {
  PATCHABLE(this, text, str, time);
  Tweens::Write(text, str, time);
}
void TweenManager::DoKill(RectTransform& rectT) {
  PATCHABLE(this, rectT);
  // The target is the only key, so tweens that other code started on it end too.
  Tweens::Kill(rectT);
}
void TweenManager::DoKill(Text& text) {
  PATCHABLE(this, text);
  Tweens::Kill(text);
}
void TweenManager::DoPause(RectTransform& rectT) {
  PATCHABLE(this, rectT);
  Tweens::Pause(rectT);
}
void TweenManager::DOPlay(RectTransform& rectT) {
  PATCHABLE(this, rectT);
  Tweens::Play(rectT);
}
void TweenManager::DORestart(RectTransform& rectT) {
  PATCHABLE(this, rectT);
  Tweens::Restart(rectT);
}
void TweenManager::DORewind(RectTransform& rectT) {
  PATCHABLE(this, rectT);
  Tweens::Rewind(rectT);
}

std::vector<TweenAnimation*> TweenManager::GetTweenAnimations(SceneObject* go) {
  PATCHABLE(go);
  std::vector<TweenAnimation*> found;
  if (!go) return found;
  // Looks at the components of this object alone and keeps, in their order, those that are a
  // TweenAnimation or derive from it.
  for (const Own<Component>& component : go->Components())
    if (auto* animation = dynamic_cast<TweenAnimation*>(component.Get())) found.push_back(animation);
  return found;
}

std::vector<TweenAnimation*> TweenManager::GetTweenAnimationsInChildren(SceneObject* go) {
  PATCHABLE(go);
  // A null object gives an empty list, as above, so callers can loop over the result without a
  // check.
  return go ? go->GetAll<TweenAnimation>() : std::vector<TweenAnimation*>();
}

void TweenManager::SetTweenAnimationTarget(SceneObject& src, const Vector3& targetPos) {
  PATCHABLE(this, src, targetPos);
  ClearTrails(src);
  // Only the one animation that Get finds receives the goal, and it isn't started here. An object
  // without one has still had its trails cleared.
  if (auto* animation = src.Get<TweenAnimation>()) animation->endValue = targetPos;
}

void TweenManager::ClearTrails(SceneObject& object) {
  for (TrailRenderer* trail : object.GetAll<TrailRenderer>()) trail->Clear();
}

}  // namespace game
