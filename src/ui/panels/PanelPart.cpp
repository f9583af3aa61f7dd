/*
 * Reduces whatever refers to a widget to its scene object once, in the constructor, so that the
 * functions here work on one kind of pointer. Switching, scaling and ordering pass over a null
 * object. Sizing goes through RectOf, which needs a widget that exists.
 */
#include "ui/panels/PanelPart.h"

#include <climits>

#include "app/tools/GameTools.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"

namespace game {

PanelPart::PanelPart(const Component* component)
    : mObject(component ? &component->GetSceneObject() : nullptr) {}

void Activate(const PanelPart& widget, bool active) {
  if (widget.Object()) widget.Object()->SetActive(active);
}

bool IsActivated(const PanelPart& widget) {
  return widget.Object() && widget.Object()->IsSelfActive();
}

void ShowSafely(const PanelPart& widget, bool shown) {
  GameTools::SafeActive(widget.Object(), shown);
}

void ShowByScale(const PanelPart& widget, bool shown) {
  // The flag becomes the scale itself: true gives 1, false gives 0.
  SetScale(widget, shown);
}

void SetScale(const PanelPart& widget, float scale) {
  if (widget.Object()) widget.Object()->GetTransform().SetLocalScale(Vector3(scale));
}

void MoveToFront(const PanelPart& widget) {
  if (widget.Object()) widget.Object()->GetTransform().SetSiblingIndex(INT_MAX);
}

void AttachTo(const PanelPart& widget, Transform* parent) {
  if (!widget.Object()) return;
  Transform& transform = widget.Object()->GetTransform();
  if (transform.Parent() != parent) transform.SetParent(parent, false);
  // Runs under an unchanged parent too, so a repeated call brings a moved widget back to its
  // origin and to the front.
  GameTools::ResetTransform(&transform);
  MoveToFront(widget);
}

RectTransform& RectOf(const PanelPart& widget) {
  // Adds the component when it is lacking, so even asking for the rect can change the object.
  return Ref(widget.Object())->GetOrAdd<RectTransform>();
}

RectTransform& ParentOf(const PanelPart& widget) {
  return RectOf(Ref(RectOf(widget).Parent()));
}

void SetWidth(const PanelPart& widget, float width) {
  RectOf(widget).SetSizeDelta({width, RectOf(widget).SizeDelta().y});
}

void SetHeight(const PanelPart& widget, float height) {
  RectOf(widget).SetSizeDelta({RectOf(widget).SizeDelta().x, height});
}

}  // namespace game
