/*
 * Hides a panel through the alpha of its CanvasGroup, which is added if absent, and switches its
 * effects along with it. The state of the screen is read on creation and again on the first frame;
 * from then on the two screen events call Play and ResetPanel.
 */
#include "ui/widgets/animations/PanelHideTween.h"

#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "ui/panels/GUIManager.h"

namespace game {

static bool IsStoryShown() {
  const GUIManager& panels = *GUIManager::Instance;
  return panels.HasView("SerialCGPanel") || panels.HasView("VideoPlayerPanel") ||
         panels.HasView("StoryPlotPanel");
}

static bool IsScreenCleared() {
  return IsStoryShown() || GUIManager::Instance->HasOpenView();
}

Vector2 PanelHideTween::propPos() const {
  PATCHABLE(this);
  return mPos;
}
void PanelHideTween::SetpropPos(const Vector2& value) {
  PATCHABLE(this, value);
  mPos = value;
}

// At once, as the panel is drawn before its first frame.
void PanelHideTween::OnCreated() {
  PATCHABLE(this);
  mGroup = &GetSceneObject().GetOrAdd<CanvasGroup>();
  mRect = &mGroup->GetRectTransform();
  if (IsScreenCleared()) Play();
}

// Events before this point were missed, so the screen is checked again: a panel hidden on creation
// comes back if nothing is open any more.
void PanelHideTween::OnFirstFrame() {
  PATCHABLE(this);
  mPos = mRect->AnchoredPosition();
  AddEvent();
  if (IsScreenCleared()) {
    Play();
  } else if (mGroup->Alpha() == 0) {
    ResetPanel();
  }
}

void PanelHideTween::OnDestroyed() {
  PATCHABLE(this);
  RemoveEvent();
}

void PanelHideTween::AddEvent() {
  PATCHABLE(this);
  // `listenerEvent` is tested first, so that the flag is set only when it really subscribes. The
  // exchange keeps a second call from subscribing twice.
  if (!listenerEvent || std::exchange(bRegistEvent, true)) return;
  mSubscriptions.Event("UniqueClearScreen", {this, &PanelHideTween::OnClearScreenPanel});
  mSubscriptions.Event("UniqueRestoreScreen", {this, &PanelHideTween::OnRestoreScreenPanel});
}

void PanelHideTween::RemoveEvent() {
  PATCHABLE(this);
  if (listenerEvent && std::exchange(bRegistEvent, false)) mSubscriptions.Clear();
}

void PanelHideTween::OnClearScreenPanel(const Value& obj) {
  PATCHABLE(this, obj);
  Play();
}
void PanelHideTween::OnRestoreScreenPanel(const Value& obj) {
  PATCHABLE(this, obj);
  ResetPanel();
}

void PanelHideTween::Play() {
  PATCHABLE(this);
  if (!mGroup) return;
  // Alpha alone would leave an invisible panel that still catches the pointer.
  mGroup->interactable = mGroup->takesPointer = false;
  GameTools::HideAllUIEffect(*mRect, false);
  mGroup->SetAlpha(0);
}

void PanelHideTween::ResetPanel() {
  PATCHABLE(this);
  // Other open views don't hold it back here, though they do hide the panel on creation and on the
  // first frame.
  if (IsStoryShown() || GUIManager::Instance->HasView("TalkDialogPanel") || !mGroup) return;
  mGroup->SetAlpha(1);
  mGroup->interactable = mGroup->takesPointer = true;
  GameTools::HideAllUIEffect(*mRect, true);
}

}  // namespace game
