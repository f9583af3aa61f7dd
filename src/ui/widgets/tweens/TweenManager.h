#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tweens.h"

namespace engine {
class Image;
class TweenAnimation;
}  // namespace engine

namespace game {

// The tweens of UI objects, as panels and their scripts start them. A new one leaves the earlier ones of its
// target running; DoKill ends those. Times are seconds.
class TweenManager : public Component {
 public:
  static inline Ref<TweenManager> Instance;

  void OnCreated() override;

  void DoLocalMove(RectTransform& rectT, float x, float y, float duration);
  void DoLocalMove(RectTransform& rectT, float x, float y, float duration, Ease ease, const Callback& cb);
  void DoLocalMove(RectTransform& rectT, float x, float y, float duration, const Callback& cb);  // linear
  void DoMove(RectTransform& rectT, float x, float y, float z, float duration);
  // It advances with the physics step.
  void DOAnchorPos(RectTransform& rectT, float x, float y, float duration, const Callback& cb, Ease ease);
  void DOScale(RectTransform& rectT, float scaleVal, float duration, const Callback& cb, Ease ease);
  void DOScale(RectTransform& rectT, const Vector3& scaleVal, float duration, const Callback& cb, Ease ease);
  void DOScale(RectTransform& rectT, const Vector3& scaleVal, float duration, Ease ease, const Callback& cb);
  void DoLocalRotate(RectTransform& rectT, float x, float y, float z, float duration, const Callback& cb,
                     Ease ease);
  void LocalRotate(RectTransform& rectT, float x, float y, float z, float duration, const Callback& cb,
                   Ease ease, RotateMode mode);
  void DOShakePosition(RectTransform& rectT, float duration, float strength, int vibrato, float randomness,
                       bool snapping, bool fadeOut);
  void DoWidthAndHeight(RectTransform& rect, float w, float h, float duration, float delay,
                        const Callback& call);
  void DOColor(Text& text, float duration, const Color& color, const Callback& cb);
  void DOColor(Image& Img, float duration, const Color& color, const Callback& cb);
  void DOColorMath(Image& Img, float duration, const Color& color, const Callback& cb);
  void DoFade(CanvasGroup& group, float duration, float delay);  // in
  void DoText(Text& text, const std::string& str, float time);   // as a typewriter

  // All tweens of the target. Killed ones don't call back.
  void DoKill(RectTransform& rectT);
  void DoKill(Text& text);
  void DoPause(RectTransform& rectT);
  void DOPlay(RectTransform& rectT);
  void DORestart(RectTransform& rectT);
  void DORewind(RectTransform& rectT);

  // The authored ones.
  static std::vector<TweenAnimation*> GetTweenAnimations(SceneObject* go);
  static std::vector<TweenAnimation*> GetTweenAnimationsInChildren(SceneObject* go);
  void SetTweenAnimationTarget(SceneObject& src, const Vector3& targetPos);
  HIDDEN static void ClearTrails(SceneObject& object);  // before a jump, which they would show
};

}  // namespace game
