/*
 * Turns a component's life into four hooks for cells: creation calls InitComponents, enabling
 * AddEvent, disabling RemoveEvent and destruction Release. AddEvent and RemoveEvent can run many
 * times between the other two.
 */
#include "ui/lists/cells/CSBaseCellRenderer.h"

#include "engine/ui/RectTransform.h"

namespace game {

void CSBaseCellRenderer::InitComponents() {
  mWidgets.Find(GetTransform());
}

void CSBaseCellRenderer::AddEvent() {}

void CSBaseCellRenderer::RemoveEvent() {
  mSubscriptions.Clear();
}

void CSBaseCellRenderer::Release() {
  mWidgets.Forget();
}

float CSBaseCellRenderer::Width() const {
  // Without a rectangle, as before OnCreated and after OnDestroyed, the size is 0.
  return mRect ? mRect->SizeDelta().x : 0;
}

float CSBaseCellRenderer::Height() const {
  return mRect ? mRect->SizeDelta().y : 0;
}

RectTransform* CSBaseCellRenderer::Rect() const {
  return mRect.Get();
}

Ref<Object> CSBaseCellRenderer::GetChild(const std::string& typeName, const std::string& path) const {
  return Widgets::At(&GetTransform(), path, typeName);
}

std::optional<std::vector<Ref<Component>>> CSBaseCellRenderer::GetChildren(const std::string& typeName,
                                                                           const std::string& path) const {
  return Widgets::AllAt(&GetTransform(), path, typeName);
}

void CSBaseCellRenderer::OnCreated() {
  // Set before InitComponents, so that an override can already measure the cell.
  mRect = RectTransform::Of(&GetTransform());
  InitComponents();
}

void CSBaseCellRenderer::OnEnabled() {
  AddEvent();
}

void CSBaseCellRenderer::OnDisabled() {
  RemoveEvent();
}

void CSBaseCellRenderer::OnDestroyed() {
  // Runs while mRect is still set, for overrides that need it.
  Release();
  mRect = nullptr;
}

}  // namespace game
