#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace game {

// Raises a slider's changes as client events, with its object's name: "UISliderValueChange" while it moves,
// "UISliderValueSure" when the finger leaves it.
class UIComponentCallback : public Component, public PressHandler, public HoverHandler {
 public:
  void UISliderCallback();  // what the slider's message names

  void OnPointerUp(PointerEvent& eventData) override;
  void OnPointerExit(PointerEvent& eventData) override;
};

}  // namespace game
