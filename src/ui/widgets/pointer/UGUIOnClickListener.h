#pragma once

#include "engine/ui/events/PointerHandlers.h"
#include "ui/widgets/pointer/PointerDelegates.h"
#include "ui/widgets/pointer/PointerFeedback.h"

namespace game {

// Reports touches with their place on a screen of 1334 by 750.
class UGUIOnClickListener : public PointerFeedback, public ClickHandler, public PressHandler {
 public:
  GameObjectPosDelegate onClick;
  GameObjectBoolPosDelegate onPress;

  static UGUIOnClickListener& Get(SceneObject& go);

  void OnPointerClick(PointerEvent& eventData) override;
  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;
};

}  // namespace game
