/*
 * Stores size wishes that override those of the other components on the object, and marks the
 * layout dirty whenever a setter is called or the element starts or stops.
 */
#include "engine/ui/layout/LayoutElement.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/layout/Layout.h"

namespace engine {

void LayoutElement::SetMinSize(const Vector2& size) {
  mWishes.min = size;
  Layout::MarkDirty(GetRectTransform());
}

void LayoutElement::SetPreferredSize(const Vector2& size) {
  mWishes.preferred = size;
  Layout::MarkDirty(GetRectTransform());
}

void LayoutElement::SetFlexibleSize(const Vector2& weights) {
  mWishes.flexible = weights;
  Layout::MarkDirty(GetRectTransform());
}

void LayoutElement::SetIgnoreLayout(bool ignored) {
  mWishes.ignored = ignored;
  Layout::MarkDirty(GetRectTransform());
}

void LayoutElement::OnCopied(const Component& original) {
  mWishes = static_cast<const LayoutElement&>(original).mWishes;
}

void LayoutElement::OnEnabled() {
  Layout::MarkDirty(GetRectTransform());
}

void LayoutElement::OnDisabled() {
  // Needed on stopping too, since SizeOf and LayoutGroup heed only running elements, so both the
  // size and the ignoring may change.
  Layout::MarkDirty(GetRectTransform());
}

}  // namespace engine
