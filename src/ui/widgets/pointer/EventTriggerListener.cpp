/*
 * Turns the engine's pointer callbacks into delegates that carry the scene object and its guide
 * number. A caller fetches the listener with GetListener, sets the number if a guide needs it, and
 * subscribes. The number is read when the touch arrives, so it may be set before or after
 * subscribing.
 */
#include "ui/widgets/pointer/EventTriggerListener.h"

#include "engine/scene/SceneObject.h"

namespace game {

EventTriggerListener& EventTriggerListener::GetListener(SceneObject& go) {
  PATCHABLE(go);
  // An object that has a listener keeps it, so its callers share one set of delegates and one
  // number: a later SetGuideId changes the number for all of them.
  return go.GetOrAdd<EventTriggerListener>();
}
void EventTriggerListener::SetGuideId(int guideId) {
  PATCHABLE(this, guideId);
  mGuideId = guideId;
}
int EventTriggerListener::GetGuideId() const {
  PATCHABLE(this);
  return mGuideId;
}
void EventTriggerListener::AddPointerDownEvent(const UIDelegate& call) {
  PATCHABLE(this, call);
  // Appends to the chain, so earlier subscribers stay.
  onPointerDown += call;
}
void EventTriggerListener::RemovePointerClickDownEvent(const UIDelegate& call) {
  PATCHABLE(this, call);
  onPointerDown -= call;
}
void EventTriggerListener::AddPointerClickEvent(const UIDelegate& call) {
  PATCHABLE(this, call);
  onPointerClick += call;
}
void EventTriggerListener::RemovePointerClickEvent(const UIDelegate& call) {
  PATCHABLE(this, call);
  onPointerClick -= call;
}
void EventTriggerListener::AddonInitializePotentialDragEvent(const UIDelegate& call) {
  PATCHABLE(this, call);
  onInitializePotentialDrag += call;
}
void EventTriggerListener::RemoveOnInitializePotentialDragEvent(const UIDelegate& call) {
  PATCHABLE(this, call);
  onInitializePotentialDrag -= call;
}
void EventTriggerListener::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // The event itself goes no further: subscribers learn the object and the number, but not the
  // position.
  onPointerDown(&GetSceneObject(), mGuideId);
}
void EventTriggerListener::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onPointerClick(&GetSceneObject(), mGuideId);
}
void EventTriggerListener::OnInitializePotentialDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onInitializePotentialDrag(&GetSceneObject(), mGuideId);
}
void EventTriggerListener::OnPointerExit(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onExit(&GetSceneObject(), mGuideId);
}
void EventTriggerListener::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onPointUp(&GetSceneObject(), mGuideId);
}

}  // namespace game
