/*
 * While `bPlay` is set, each frame adds to the alpha and the offset, until the offset is as long
 * as `moveSpeed`; then the panel snaps to its end and takes input. ResetPanel returns it to the
 * position noted on creation.
 */
#include "ui/widgets/animations/PanelShowTween.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"

namespace game {

void PanelShowTween::OnCreated() {
  PATCHABLE(this);
  mGroup = &GetSceneObject().GetOrAdd<CanvasGroup>();
  mRect = &mGroup->GetRectTransform();
  mPos = mRect->AnchoredPosition();
}

void PanelShowTween::Play() {
  PATCHABLE(this);
  bPlay = true;
}

void PanelShowTween::ResetPanel() {
  PATCHABLE(this);
  mGroup->SetAlpha(0);
  mGroup->interactable = mGroup->takesPointer = false;
  bPlay = false;
  mRect->SetAnchoredPosition(mPos);
  tempMove = Vector2(0);
  delayTime = 0;
}

void PanelShowTween::OnFrame() {
  PATCHABLE(this);
  if (!bPlay) return;
  auto seconds = float(Time::UnscaledDelta());
  mGroup->SetAlpha(mGroup->Alpha() + fadeSpeed * seconds);
  tempMove += normal * seconds;
  // Only lengths are compared, so `normal` should point the way of `moveSpeed`.
  if (glm::length(tempMove) < glm::length(moveSpeed)) return mRect->SetAnchoredPosition(mPos + tempMove);

  mRect->SetAnchoredPosition(mPos + moveSpeed);
  mGroup->SetAlpha(1);
  mGroup->interactable = mGroup->takesPointer = true;
  // `bPlay` stays set during the wait, so that this line is reached each frame.
  if (bDelay && (delayTime += float(Time::Delta())) <= hideDelay) return;
  bPlay = false;
  if (bDelay || bReset) ResetPanel();
}

}  // namespace game
