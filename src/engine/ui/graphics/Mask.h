#pragma once

#include "engine/ui/UiComponent.h"

namespace engine {

// Both kinds of mask keep touches outside their rectangle from what is below them.

// Shows what is below it only where the graphic beside it isn't transparent.
class Mask : public UiComponent {
 public:
  bool showsGraphic = true;

  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;
};

// Shows what is below it only within its rectangle.
class RectMask : public UiComponent {
 public:
  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;
};

}  // namespace engine
