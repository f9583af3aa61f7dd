#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace game {

// Tells one tap from several, once no more has come for `mInterval` seconds. A finger that moved is no tap.
class UGUIDoubleListener : public Component, public PressHandler {
 public:
  GameObjectDelegate onClick, onDoubleClick;
  float mInterval = 0.4f;

  static UGUIDoubleListener& Get(SceneObject& go);

  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  double mDownTime = 0;
  int mDownCount = 0;
  Vector2 mDownPos{0};
};

}  // namespace game
