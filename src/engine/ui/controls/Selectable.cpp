/*
 * Lets a press select a control's object, provided the control runs, is interactable itself and
 * isn't held back by a canvas group.
 */
#include "engine/ui/controls/Selectable.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/events/EventSystem.h"

namespace engine {

bool Selectable::IsInteractable() const {
  return IsRunning() && interactable && CanvasGroup::EffectOn(&GetTransform()).interactable;
}

void Selectable::Select() {
  EventSystem::SetSelected(&GetSceneObject());
}

void Selectable::OnPointerDown(PointerEvent&) {
  if (IsInteractable()) Select();
}

}  // namespace engine
