/*
 * Records whether its element is held and how far the drag has gone, for other code to read.
 */
#include "input/joystick/UGUIDragComponent.h"

#include "engine/ui/events/PointerEvent.h"

namespace game {

void UGUIDragComponent::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  Pressed = true;
}

void UGUIDragComponent::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  Pressed = false;
  // Pressed is already false when the listeners are told, and a cancelled touch tells them
  // nothing.
  if (eventData.phase != TouchPhase::Canceled) onDragUp();
}

void UGUIDragComponent::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  LocalPosition = eventData.Way();
}

void UGUIDragComponent::OnPointerEnter(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
}

void UGUIDragComponent::OnMove(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
}

}  // namespace game
