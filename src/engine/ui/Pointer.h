#pragma once

#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace engine {

class Camera;
class SceneObject;

// A touch or mouse event on its way to the UI.
class PointerEvent : public Object {
 public:
  Vector2 position{0};  // in pixels from the lower left corner of the screen
  Vector2 delta{0};
  Ref<SceneObject> pressed;
  Ref<Camera> pressCamera;  // the camera of the canvas on which it was pressed; absent without one
  int32_t pointerId = 0;
};

// A component that takes pointer events. An operation that it leaves alone passes the event to its parents.
class PointerHandler {
 public:
  virtual ~PointerHandler() = default;
  virtual bool OnPointerClick(PointerEvent&) { return false; }
  virtual bool OnPointerDown(PointerEvent&) { return false; }
  virtual bool OnPointerUp(PointerEvent&) { return false; }
  virtual bool OnPointerDrag(PointerEvent&) { return false; }
};

class Pointer {
 public:
  using Operation = bool (PointerHandler::*)(PointerEvent&);

  static Vector2 Position();
  static void SetPosition(const Vector2& position);

  // Gives the event to the running handlers of the object, or of the nearest parent where one takes it.
  static bool Send(SceneObject& object, Operation operation, PointerEvent& event);
  // Presses, releases and clicks an object as a finger would.
  static void Click(SceneObject& object);
};

}  // namespace engine
