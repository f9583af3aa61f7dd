/*
 * Passes drags on to its delegates, with its own scene object first, so one handler can serve many
 * objects. Get reuses a listener that is already there, so handlers set earlier stay on it.
 */
#include "ui/widgets/pointer/UGUIEventListenerEx.h"

#include "audio/ui/UGUIPlaySound.h"
#include "engine/scene/SceneObject.h"

namespace game {

UGUIEventListenerEx& UGUIEventListenerEx::Get(SceneObject& go) {
  PATCHABLE(go);
  return go.GetOrAdd<UGUIEventListenerEx>();
}
void UGUIEventListenerEx::OnBeginDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onBeginDrag(&GetSceneObject(), &eventData);
}
void UGUIEventListenerEx::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onDrag(&GetSceneObject(), &eventData);
}

void UGUIEventListenerEx::OnEndDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // The sound is optional, and plays before the handler runs.
  if (sound) sound->OnDragOut();
  onEndDrag(&GetSceneObject(), &eventData);
}

void UGUIEventListenerEx::OnDestroyed() {
  PATCHABLE(this);
  UGUIEventListener::OnDestroyed();
  // The base has dropped its own state by now; these three belong to this class.
  onBeginDrag = onEndDrag = onDrag = nullptr;
}

}  // namespace game
