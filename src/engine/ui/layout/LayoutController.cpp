/*
 * Keeps count of the running controllers on a rectangle, which Layout uses to find its way through
 * the tree, and asks for a new layout when one starts, stops or is resized.
 */
#include "engine/ui/layout/LayoutController.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/layout/Layout.h"

namespace engine {

void LayoutController::OnEnabled() {
  // Counted before SetDirty, as MarkDirty ignores a rectangle without controllers or a controlled
  // parent.
  ++GetRectTransform().roles.layouts;
  SetDirty();
}

void LayoutController::OnDisabled() {
  --GetRectTransform().roles.layouts;
  Layout::MarkDirty(GetRectTransform());
}

void LayoutController::OnResized() {
  SetDirty();
}

void LayoutController::SetDirty() {
  if (IsRunning()) Layout::MarkDirty(GetRectTransform());
}

}  // namespace engine
