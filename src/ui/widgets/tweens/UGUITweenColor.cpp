/*
 * Tints an image in legs. DoColor, Revert and Reset all go through TintTo, which replaces the
 * running leg and lifts an earlier Stop. When a leg ends, OnComplete asks NextLeg what follows and
 * starts it if the object itself is switched on.
 */
#include "ui/widgets/tweens/UGUITweenColor.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/graphics/Image.h"

namespace game {

void UGUITweenColor::OnCreated() {
  PATCHABLE(this);
  LoopedTween::OnCreated();
  if (!image) image = GetSceneObject().Get<Image>();
}

Image& UGUITweenColor::Tinted() {
  if (!image) image = GetSceneObject().Get<Image>();
  return *image;
}

void UGUITweenColor::OnEnabled() {
  PATCHABLE(this);
  if (autoPlay) DoColor();
}

void UGUITweenColor::OnDisabled() {
  PATCHABLE(this);
  if (image) image->SetColor(from);
}

void UGUITweenColor::DoColor() {
  PATCHABLE(this);
  TintTo(to);
}
void UGUITweenColor::Revert() {
  PATCHABLE(this);
  TintTo(from);
}
void UGUITweenColor::Pause() {
  PATCHABLE(this);
  KillLeg();
}

void UGUITweenColor::Reset() {
  PATCHABLE(this);
  Pause();
  Tinted().SetColor(from);
  TintTo(to);
}

void UGUITweenColor::Stop(bool _reset) {
  PATCHABLE(this, _reset);
  reset = _reset;
  if (!reset) return;
  Tinted().SetColor(from);
  // The running leg isn't killed; the flag makes OnComplete skip NextLeg and put `from` back.
  stop = true;
}

void UGUITweenColor::TintTo(const Color& color) {
  stop = false;
  KillLeg();  // one goes on while a parent is hidden, and would flicker with the one of the next show
  Follow(Tweens::Tint(Tinted(), color, duration), {this, &UGUITweenColor::OnComplete});
}

void UGUITweenColor::OnComplete() {
  PATCHABLE(this);
  Leg next = stop ? Leg::None : NextLeg();
  if (next == Leg::FromStart || (stop && reset)) image->SetColor(from);
  // Back returns to `from`; a leg from the start, whose colour was just put back, heads for `to`
  // again.
  if (next != Leg::None && GetSceneObject().IsSelfActive()) TintTo(next == Leg::Back ? from : to);
  Turn(next);
}

}  // namespace game
