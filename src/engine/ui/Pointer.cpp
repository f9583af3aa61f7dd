/*
 * Keeps one pointer position for the whole program and carries pointer events up the object tree.
 * Click fills one event and passes it to Send three times, as down, up and click, so that what one
 * handler writes into it reaches the next.
 */
#include "engine/ui/Pointer.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GraphicRaycaster.h"

namespace engine {

namespace {

Vector2 gPosition{0};

}  // namespace

Vector2 Pointer::Position() {
  return gPosition;
}

void Pointer::SetPosition(const Vector2& position) {
  gPosition = position;
}

bool Pointer::Send(SceneObject& object, Operation operation, PointerEvent& event) {
  for (Ref<Transform> at = &object.GetTransform(); at;) {
    // Read before the handlers run, so the walk goes on along the old path even if one of them
    // moves the object in the tree.
    Ref<Transform> parent = at->Parent();
    bool taken = false;
    const std::vector<Own<Component>>& components = at->GetSceneObject().Components();
    for (size_t i = 0; i < components.size(); ++i) {
      auto* handler = dynamic_cast<PointerHandler*>(components[i].Get());
      // The operation is called whatever `taken` holds by now, so a handler that takes the event
      // doesn't keep it from the others on the same object.
      if (handler && components[i]->IsRunning()) taken |= (handler->*operation)(event);
    }
    if (taken) return true;
    at = parent;
  }
  return false;
}

void Pointer::Click(SceneObject& object) {
  auto* raycaster = object.GetInParents<GraphicRaycaster>();
  if (raycaster && !raycaster->IsRunning()) return;
  Canvas* canvas = object.GetInParents<Canvas>();
  Own<PointerEvent> event = Make<PointerEvent>();
  event->position = gPosition;
  event->pressed = &object;
  if (canvas) event->pressCamera = canvas->camera;
  // Tested again before each of the steps, because a handler may destroy the object.
  Ref<SceneObject> clicked = &object;
  for (Operation operation :
       {&PointerHandler::OnPointerDown, &PointerHandler::OnPointerUp, &PointerHandler::OnPointerClick})
    if (clicked) Send(*clicked, operation, *event);
}

}  // namespace engine
