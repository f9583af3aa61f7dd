#pragma once

#include "engine/ui/layout/LayoutGroup.h"

namespace game {

// A column in which children that are hidden by a scale of zero take no room. It asks for no width.
class MyVerticalLayoutGroup : public VerticalLayoutGroup {
 public:
  HIDDEN void CalculateLayout(int axis) override;

 protected:
  OPEN_TO_SCRIPTS;

  bool TakesPart(const RectTransform& child) const override;
};

}  // namespace game
