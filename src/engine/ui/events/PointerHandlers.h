#pragma once

#include "engine/core/Markers.h"
#include "engine/ui/events/PointerEvent.h"

namespace engine {

// A component takes a kind of event by also deriving from its handler. An event goes to the nearest object,
// from the touched graphic upwards, that has a running handler of that kind, and there to all of them.
//
// A touch tells: enter, potential drag, down; begin drag and drags; up, click or drop, end drag, exit. When a
// drag begins that another object takes than the pressed one, the up comes at once and there is no click.
//
// A touch belongs to the object on which it began, until it lifts. Other fingers neither press nor drag that
// object meanwhile, unless it takes several.

class HIDDEN PressHandler {
 public:
  virtual ~PressHandler() = default;
  virtual void OnPointerDown(PointerEvent&) {}
  virtual void OnPointerUp(PointerEvent&) {}
};

// Beside a PressHandler: it is told of all fingers that land on it.
class HIDDEN SeveralFingersHandler {
 public:
  virtual ~SeveralFingersHandler() = default;
};

class HIDDEN ClickHandler {
 public:
  virtual ~ClickHandler() = default;
  virtual void OnPointerClick(PointerEvent&) {}
};

// Told on the touched graphic and on all objects above it.
class HIDDEN HoverHandler {
 public:
  virtual ~HoverHandler() = default;
  virtual void OnPointerEnter(PointerEvent&) {}
  virtual void OnPointerExit(PointerEvent&) {}
};

class HIDDEN DragHandler {
 public:
  virtual ~DragHandler() = default;
  virtual void OnBeginDrag(PointerEvent&) {}
  virtual void OnDrag(PointerEvent&) {}
  virtual void OnEndDrag(PointerEvent&) {}
};

// Told at the press, on the object that would take the drag. By itself it takes none.
class HIDDEN PotentialDragHandler {
 public:
  virtual ~PotentialDragHandler() = default;
  virtual void OnInitializePotentialDrag(PointerEvent&) {}
};

class HIDDEN DropHandler {
 public:
  virtual ~DropHandler() = default;
  virtual void OnDrop(PointerEvent&) {}
};

class HIDDEN WheelHandler {
 public:
  virtual ~WheelHandler() = default;
  virtual void OnWheel(PointerEvent&) {}
};

// Told on the selected object only. The update comes each frame, the move for an arrow key, with its
// direction as the event's delta.
class HIDDEN SelectHandler {
 public:
  virtual ~SelectHandler() = default;
  virtual void OnSelect(PointerEvent&) {}
  virtual void OnUpdateSelected(PointerEvent&) {}
  virtual void OnMove(PointerEvent&) {}
  virtual void OnDeselect(PointerEvent&) {}
};

// Told on the selected object when Return goes down.
class HIDDEN SubmitHandler {
 public:
  virtual ~SubmitHandler() = default;
  virtual void OnSubmit(PointerEvent&) {}
};

}  // namespace engine
