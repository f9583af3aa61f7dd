#pragma once

#include "engine/ui/UiComponent.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {

// The base of the controls: a press makes one the selected object. A disabled one keeps its look and lets its
// parents have the touch; one that isn't interactable takes the touch and does nothing.
class Selectable : public UiComponent, public PressHandler, public SelectHandler {
 public:
  bool interactable = true;
  READABLE bool IsInteractable() const;  // it runs, and no group above says otherwise
  void Select();

  HIDDEN void OnPointerDown(PointerEvent& event) override;
};

}  // namespace engine
