/*
 * Gives axis 0 to the plain LayoutGroup calculation, bypassing the vertical group's own, which
 * handles the other axis.
 */
#include "ui/widgets/controls/MyVerticalLayoutGroup.h"

#include "engine/ui/RectTransform.h"

namespace game {

void MyVerticalLayoutGroup::CalculateLayout(int axis) {
  axis == 0 ? LayoutGroup::CalculateLayout(axis) : VerticalLayoutGroup::CalculateLayout(axis);
}

bool MyVerticalLayoutGroup::TakesPart(const RectTransform& child) const {
  PATCHABLE(this, child);
  // A scale of (0, 1, 1) still takes part; only zero in all three components leaves a child out.
  return child.LocalScale() != Vector3(0);
}

}  // namespace game
