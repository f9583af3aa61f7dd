/*
 * Resizes its own rectangle, one axis at a time, to the least or preferred size that
 * Layout::SizeOf finds on it.
 */
#include "engine/ui/layout/ContentSizeFitter.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/layout/Layout.h"

namespace engine {

void ContentSizeFitter::ApplyLayout(int axis) {
  if (mFits[axis] == Fit::Unconstrained) return;
  RectTransform& rectangle = GetRectTransform();
  LayoutSize wanted = Layout::SizeOf(rectangle, axis);
  Vector2 size = rectangle.Size();
  size[axis] = mFits[axis] == Fit::MinSize ? wanted.min : wanted.preferred;
  // Setting only a changed size lets repeated layout passes settle.
  if (size != rectangle.Size()) rectangle.SetSize(size);
}

void ContentSizeFitter::OnCopied(const Component& original) {
  mFits = static_cast<const ContentSizeFitter&>(original).mFits;
}

}  // namespace engine
