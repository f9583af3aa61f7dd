#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace game {

// Lets a touch on an overlay also reach the three objects right beneath it.
class PassUIEvent : public Component, public ClickHandler, public PressHandler {
 public:
  enum class Kind { Press, Release, Submit, Click };

  void OnPointerClick(PointerEvent& eventData) override;
  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;
  void PassEvent(PointerEvent& eventData, Kind kind);
};

}  // namespace game
