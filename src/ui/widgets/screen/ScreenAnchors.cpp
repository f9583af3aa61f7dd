/*
 * Scales and places rectangles by the screen's aspect and the player's notch option. OnCreated
 * finds the rectangle, lets the subclass fit it and then listens for "SuitBangs", which fits it
 * again. Side anchors also move, while centre anchors only scale.
 */
#include "ui/widgets/screen/ScreenAnchors.h"

#include "app/settings/PlayerPrefsManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/widgets/screen/ScreenShape.h"

namespace game {

namespace {

bool KeepsClearOfNotch() {
  // Before the settings exist, the option counts as off.
  return PlayerPrefsManager::Instance && PlayerPrefsManager::Instance->UserBangs();
}

// Wider screens have room for their notch.
void ScaleForNotch(RectTransform& rect) {
  constexpr float kWideEnough = 1.8f, kSmallest = 0.82f;
  float aspect = ScreenShape().Aspect();
  // An aspect of 1.7 gives 0.85, and 1.5 gives 0.82 instead of 0.75. With the option off the scale
  // goes back to 1.
  if (aspect < kWideEnough)
    rect.SetLocalScale(Vector3(KeepsClearOfNotch() ? std::max(kSmallest, aspect / 2) : 1));
}

}  // namespace

void ScreenAnchor::OnCreated() {
  PATCHABLE(this);
  rect = GetSceneObject().Get<RectTransform>();
  Fit();
  mSubscriptions.Event("SuitBangs", {this, &ScreenAnchor::OnUserSuitBangs});
}

void ScreenAnchor::OnUserSuitBangs(const Value& obj) {
  PATCHABLE(this, obj);
  if (rect && mBangScale) ScaleForNotch(*rect);
}

void SideAnchor::Fit() {
  Suit();
}

void SideAnchor::Place() {
  Suitable::SDEFINE::Suit(rect.Get(), mScale, mOffset && KeepsClearOfNotch() ? NotchOffset() : 0);
}

void SideAnchor::Suit() {
  PATCHABLE(this);
  Place();
  if (rect && mBangScale && KeepsClearOfNotch()) ScaleForNotch(*rect);
}

void SideAnchor::OnUserSuitBangs(const Value& obj) {
  PATCHABLE(this, obj);
  // Places again first, as the option decides the offset too; the base then sets the notch scale
  // over it.
  Place();
  ScreenAnchor::OnUserSuitBangs(obj);
}

void CentreAnchor::Fit() {
  Suit(rect.Get(), mScale);
}

void CentreAnchor::Suit(RectTransform* rect, bool scale) {
  PATCHABLE(this, rect, scale);
  if (!rect || !scale) return;
  if (float fit = ScreenShape().FitFactor(); fit < 1) rect->SetLocalScale(Vector3(fit));
  // Comes last, so below an aspect of 1.8 it replaces the scale set above.
  if (mBangScale && KeepsClearOfNotch()) ScaleForNotch(*rect);
}

}  // namespace game
