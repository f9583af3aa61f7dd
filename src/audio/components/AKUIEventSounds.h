#pragma once

#include "engine/audio/SoundEngine.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {
class PointerEvent;
}  // namespace engine

namespace game {

// Posts an event at one moment of a touch. Clicks don't reach it by themselves.
class AKUIEventSounds : public Component, public PressHandler, public HoverHandler {
 public:
  enum class Trigger { OnClick, OnPointDown, OnPointUp, OnPointEnter, OnPointExit };

  SoundEvent OnPointerDownSound;
  Trigger trigger = Trigger::OnPointDown;

  void OnPointerClick(PointerEvent& eventData);
  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;
  void OnPointerEnter(PointerEvent& eventData) override;
  void OnPointerExit(PointerEvent& eventData) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Reach(Trigger moment);
};

}  // namespace game
