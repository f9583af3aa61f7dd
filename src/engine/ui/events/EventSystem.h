#pragma once

#include <vector>

#include "engine/scene/LoopLists.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {

// Turns touches and keys into the events of PointerHandlers.h, once a frame and before the frame's calls.
class EventSystem {
 public:
  static constexpr float kDragThreshold = 10;  // units of the canvas

  // The objects whose graphics take a touch at a screen position, the topmost first.
  static std::vector<Ref<SceneObject>> HitAll(const Vector2& screen);
  static SceneObject* HitTopmost(const Vector2& screen);
  // Whether a finger on its middle would touch it, or something below it: nothing else lies over that.
  static bool CanBeTouched(const SceneObject& object);
  // Whether that finger is on the UI, or was when it left in this frame. Negative: any finger.
  static bool IsPointerOverUi(int32_t pointerId = -1);

  // The touches on this object and below it are taken away, as when the system cancels them.
  static void CancelTouches(const SceneObject& object);

  READABLE static SceneObject* Selected();
  static void SetSelected(SceneObject* object);
  READABLE static bool Enabled();  // off: the UI takes no input
  static void SetEnabled(bool enabled);

  // Tells the running handlers on the object itself: Deliver(object, &ClickHandler::OnPointerClick, event).
  // What they raise is logged.
  template <class Handler>
  HIDDEN static void Deliver(SceneObject* object, void (Handler::*operation)(PointerEvent&),
                             PointerEvent& event) {
    for (size_t i = 0; object && i < object->Components().size(); ++i) {
      Component* component = object->Components()[i].Get();
      auto* handler = component->IsRunning() ? dynamic_cast<Handler*>(component) : nullptr;
      if (handler) LoopLists::Guarded([&] { (handler->*operation)(event); });
    }
  }
  // The nearest object with a running handler, from this one upwards; null when there is none.
  template <class Handler>
  HIDDEN static SceneObject* FindHandler(SceneObject* object) {
    for (Transform* at = object ? &object->GetTransform() : nullptr; at; at = at->Parent())
      for (const Own<Component>& component : at->GetSceneObject().Components())
        if (component->IsRunning() && dynamic_cast<Handler*>(component.Get())) return &at->GetSceneObject();
    return nullptr;
  }

  HIDDEN static void Process();
  HIDDEN static void Reset();
};

}  // namespace engine
