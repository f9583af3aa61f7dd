/*
 * Translates the pointer events of one object into delegates and has the base show presses and
 * releases. With OpenLongPress a press only sets isTouchDown and touchBegin, and OnFrame then
 * repeats onPress until a release, an exit or disabling clears the flag. PointUpClick decides
 * whether onClick comes from OnPointerClick or from OnPointerUp.
 */
#include "ui/widgets/pointer/UGUIEventListener.h"

#include "app/log/LogManager.h"
#include "audio/ui/UGUIPlaySound.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/events/EventSystem.h"
#include "ui/widgets/pointer/UGUIEventListenerEx.h"

namespace game {

UGUIEventListener& UGUIEventListener::Get(SceneObject& go) {
  PATCHABLE(go);
  return go.GetOrAdd<UGUIEventListener>();
}

UGUIEventListener& UGUIEventListener::Get(SceneObject& go, ListenerType added) {
  // An existing listener is returned whatever its kind; the argument counts only where there is
  // none.
  if (auto* own = go.Get<UGUIEventListener>()) return *own;
  return added == ListenerType::Extend ? go.Add<UGUIEventListenerEx>() : go.Add<UGUIEventListener>();
}

void UGUIEventListener::SetSelectedGameObject(SceneObject* go) {
  PATCHABLE(go);
  EventSystem::SetSelected(go);
}
void UGUIEventListener::SetIsTouchDown(bool b) {
  PATCHABLE(this, b);
  isTouchDown = b;
}

void UGUIEventListener::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  constexpr float kDebounce = 0.1f;
  // Drops the sound along with the click. After a click at 2.00 one at 2.05 is lost, but one at
  // 2.12 counts, as a dropped click doesn't renew the time.
  if (float(Time::Game() - buttonCD) < kDebounce) return;
  buttonCD = Time::Game();
  if (sound) sound->OnClick();
  // With PointUpClick the release has its own call of onClick, and just the sound is left here.
  if (!PointUpClick) onClick(&GetSceneObject());
}

void UGUIEventListener::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  ShowPress();
  if (OpenLongPress) {
    touchBegin = Time::Game();
    isTouchDown = true;
  } else {
    onPress(&GetSceneObject(), true);
    onPressDown(&GetSceneObject(), true);
  }
}

void UGUIEventListener::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  constexpr float kSliding = 5;  // units in a frame
  ShowRelease();
  if (OpenLongPress) {
    isTouchDown = false;
  } else {
    onPress(&GetSceneObject(), false);
    onPressUp(&GetSceneObject(), false);
  }
  // The finger must have lifted over this object or a child of it; a release that hit nothing
  // passes too.
  const bool stayed = eventData.taps && eventData.phase != TouchPhase::Canceled && !eventData.dragging &&
                      (!eventData.hit || eventData.hit->GetTransform().IsChildOf(GetTransform()));
  // Tells a tap from a flick of the list: at 2 pixels per unit, a vertical move of more than 10
  // pixels in the last step is no click.
  if (PointUpClick && stayed && std::abs(eventData.delta.y) <= kSliding * eventData.pixelsPerUnit)
    onClick(&GetSceneObject());
}

void UGUIEventListener::OnPointerEnter(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (sound) sound->OnEnter();
  if (!onEnter) return;
  onEnter(&GetSceneObject());
  LogManager::Log("on enter");
}

void UGUIEventListener::OnPointerExit(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (sound) sound->OnExit();
  if (onExit) {
    onExit(&GetSceneObject());
    LogManager::Log("on onExit");
  }
  // Sliding off ends the hold, and coming back doesn't resume it without a new press.
  if (OpenLongPress) isTouchDown = false;
}

void UGUIEventListener::OnSelect(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onSelect(&GetSceneObject());
}
void UGUIEventListener::OnUpdateSelected(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onUpdateSelect(&GetSceneObject());
}

void UGUIEventListener::OnFrame() {
  PATCHABLE(this);
  if (!OpenLongPress || !isTouchDown) return;
  double now = Time::Game();
  // Both waits must be over. With the defaults, a press at 10.0 first reports just after 11.0,
  // then at steps of a little over 0.5, as frames allow.
  if (now - touchBegin <= longPressDelay || now - lastInvokeTime <= interval) return;
  onPress(&GetSceneObject(), false);
  lastInvokeTime = now;
}

void UGUIEventListener::OnDisabled() {
  PATCHABLE(this);
  isTouchDown = false;  // the finger's release won't be told
}

void UGUIEventListener::OnDestroyed() {
  PATCHABLE(this);
  // Lets go of the subscribers, so that the listener no longer refers to them.
  onClick = onEnter = onExit = onSelect = onUpdateSelect = nullptr;
  onPress = onPressDown = onPressUp = nullptr;
}

}  // namespace game
