#include "input/drag_drop/MyDrage.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/events/PointerEvent.h"

namespace game {

void MyDrage::OnBeginDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (HasPicture()) PickUp(eventData);
}

void MyDrage::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (HasPicture()) Follow(eventData);
}

void MyDrage::OnEndDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!HasPicture() || !rawParent) return;
  Follow(eventData);
  SwapWith(TargetOf(eventData));
}

}  // namespace game
