/*
 * Repeats a touch for the objects that lie under the same point. Press, release and click all go
 * through PassEvent, which tests for hits at the event's position and delivers the matching
 * handler call to what it finds.
 */
#include "ui/widgets/pointer/PassUIEvent.h"

#include "engine/ui/events/EventSystem.h"

namespace game {

void PassUIEvent::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  PassEvent(eventData, Kind::Press);
}
void PassUIEvent::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  PassEvent(eventData, Kind::Release);
}

void PassUIEvent::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // Objects beneath hear of the submit before the click, each in a pass with its own hit test.
  PassEvent(eventData, Kind::Submit);
  PassEvent(eventData, Kind::Click);
}

void PassUIEvent::PassEvent(PointerEvent& eventData, Kind kind) {
  PATCHABLE(this, eventData, kind);
  constexpr size_t kLastHit = 3;
  static bool passing = false;  // an overlay beneath this one would pass the event on to itself for ever
  // The flag is shared by all overlays. A nested call returns here without clearing it, so only
  // the outermost call ends the guard.
  if (std::exchange(passing, true)) return;
  std::vector<Ref<SceneObject>> hits = EventSystem::HitAll(eventData.position);
  for (size_t i = 0; i < hits.size(); ++i) {
    if (hits[i] == eventData.hit) continue;
    SceneObject* beneath = hits[i].Get();
    if (kind == Kind::Press) EventSystem::Deliver(beneath, &PressHandler::OnPointerDown, eventData);
    if (kind == Kind::Release) EventSystem::Deliver(beneath, &PressHandler::OnPointerUp, eventData);
    if (kind == Kind::Submit) EventSystem::Deliver(beneath, &SubmitHandler::OnSubmit, eventData);
    if (kind == Kind::Click) EventSystem::Deliver(beneath, &ClickHandler::OnPointerClick, eventData);
    // The index counts the overlay too: with it at 0, the objects at 1, 2 and 3 are reached.
    if (i == kLastHit) break;
  }
  passing = false;
}

}  // namespace game
