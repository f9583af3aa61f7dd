/*
 * Posts one sound event when a chosen pointer moment happens on a UI object. Each handler hands
 * its moment to Reach, which posts only if it equals the configured trigger. Clicks have to be
 * passed on by calling OnPointerClick.
 */
#include "audio/components/AKUIEventSounds.h"

#include "audio/WwiseAudioManager.h"
#include "engine/ui/events/PointerEvent.h"

namespace game {

void AKUIEventSounds::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  Reach(Trigger::OnClick);
}

void AKUIEventSounds::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  Reach(Trigger::OnPointDown);
}

void AKUIEventSounds::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  Reach(Trigger::OnPointUp);
}

void AKUIEventSounds::OnPointerEnter(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  Reach(Trigger::OnPointEnter);
}

void AKUIEventSounds::OnPointerExit(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  Reach(Trigger::OnPointExit);
}

void AKUIEventSounds::Reach(Trigger moment) {
  // The same event serves whichever trigger is set, despite its name.
  if (trigger == moment) WwiseAudioManager::Instance->PostEvent(OnPointerDownSound, &GetSceneObject());
}

}  // namespace game
