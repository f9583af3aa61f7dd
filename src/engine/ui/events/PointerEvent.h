#pragma once

#include "engine/core/Object.h"
#include "engine/core/math/Math.h"
#include "engine/input/Pointer.h"

namespace engine {

class Camera;
class SceneObject;

// A finger on its way over the UI. All events of one touch are told with the same object.
class PointerEvent : public Object {
 public:
  int32_t pointerId = 0;
  TouchPhase phase = TouchPhase::Began;  // in this frame; of a cancelled touch the release counts for nothing
  Vector2 position{0};                   // in pixels from the lower left corner of the screen
  Vector2 delta{0};                      // its movement in the last frame
  Vector2 pressPosition{0};
  double pressTime = 0;     // as Time::Unscaled() tells it
  float pixelsPerUnit = 1;  // of the canvas on which it was pressed: what is felt goes by units
  float wheel = 0;

  Ref<SceneObject> hit;      // the topmost graphic under it now
  Ref<SceneObject> pressed;  // what took the press
  Ref<SceneObject> dragged;  // what takes the drag, if it comes to one
  Ref<Camera> pressCamera;   // the camera of the canvas on which it was pressed; absent without one
  bool dragging = false;
  bool usesDragThreshold = true;  // a PotentialDragHandler turns it off to be dragged from the first pixel
  // Off for a finger that stops what glides, or that was meant for what isn't there any more. It can drag,
  // and hold what takes drags, but is no tap.
  bool taps = true;

  HIDDEN Vector2 Way() const {
    return (position - pressPosition) / pixelsPerUnit;
  }  // in units, since the press
};

}  // namespace engine
