/*
 * Turns touches, the wheel and a few keys into calls on the scene objects below the pointer or on
 * the selected one. Process drops the contacts that have left, then serves the selected object,
 * the touches and the wheel. Each finger is a Contact, which looks up its handlers at the press,
 * may turn the press into a drag, and settles click, drop and end of drag at the release.
 * Contacts, selection and last click live in gEvents, through which one finger can tell what
 * another holds.
 */
#include "engine/ui/events/EventSystem.h"

#include "engine/core/Lists.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasWalk.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Graphic.h"

namespace engine {

namespace {

// One finger, from its press to the frame in which it leaves.
class Contact {
 public:
  explicit Contact(const Touch& touch) : mEvent(Make<PointerEvent>()) {
    mEvent->pointerId = touch.fingerId;
    mEvent->pressPosition = touch.position;
    mEvent->pressTime = Time::Unscaled();
  }

  const PointerEvent& Event() const { return *mEvent; }
  bool HasLeft() const { return mLeft; }

  void Follow(const Touch& touch) {
    // A contact that has left stays listed until the next Process, and a new finger with the same
    // id must not revive it.
    if (mLeft) return;
    mEvent->phase = touch.phase;
    mEvent->position = touch.position;
    mEvent->delta = touch.delta;
    mEvent->hit = EventSystem::HitTopmost(touch.position);
    Hover(mEvent->hit.Get());  // also of a finger at rest, as something may have appeared below it
    if (touch.phase == TouchPhase::Stationary) return;
    if (touch.phase == TouchPhase::Began) Press();
    // A finger that lifts while moving drags first, so the release finds the content at its last
    // place.
    if (touch.delta != Vector2(0)) Drag();
    if (touch.phase >= TouchPhase::Ended) Release();
  }

  void Cancel() {
    // The phase keeps Release from counting this as a click or a drop.
    mEvent->phase = TouchPhase::Canceled;
    Release();
  }

  // What a finger might drag but doesn't yet isn't held, so it stays free for others.
  bool Holds(const SceneObject* object) const {
    return object && !mLeft &&
           (mEvent->pressed.Get() == object || (mEvent->dragging && mEvent->dragged.Get() == object));
  }

 private:
  void Release() {
    const bool counts = mEvent->phase == TouchPhase::Ended;
    // Set before any handler is told: one that calls CancelTouches then can't release this contact
    // a second time.
    mLeft = true;
    Tell(mEvent->pressed, &PressHandler::OnPointerUp);
    // A click needs the release to find the same handler as the press did; otherwise a drag may
    // end in a drop. The drop is told before the end of the drag.
    if (counts && mClicked && mClicked.Get() == Nearest<ClickHandler>()) {
      NoteClick();
      Tell(mClicked, &ClickHandler::OnPointerClick);
    } else if (counts && mEvent->dragging) {
      Tell(Nearest<DropHandler>(), &DropHandler::OnDrop);
    }
    if (mEvent->dragging) Tell(mEvent->dragged, &DragHandler::OnEndDrag);
    Hover(nullptr);
  }

  template <class Handler>
  SceneObject* Nearest() const {
    return EventSystem::FindHandler<Handler>(mEvent->hit.Get());
  }
  template <class Handler>
  void Tell(Ref<SceneObject> object, void (Handler::*operation)(PointerEvent&)) {
    EventSystem::Deliver(object.Get(), operation, *mEvent);
  }

  void Hover(SceneObject* object) {
    // The list holds the object and all its parents, so going from a child to its parent leaves
    // only the child.
    std::vector<Ref<SceneObject>> now;
    for (Transform* at = object ? &object->GetTransform() : nullptr; at; at = at->Parent())
      now.push_back(&at->GetSceneObject());
    std::vector<Ref<SceneObject>> before = std::exchange(mHovered, now);
    for (const Ref<SceneObject>& left : before)
      if (!Contains(now, left)) Tell(left, &HoverHandler::OnPointerExit);
    for (const Ref<SceneObject>& entered : now)
      if (!Contains(before, entered)) Tell(entered, &HoverHandler::OnPointerEnter);
  }

  void Press() {
    // A press elsewhere, even on nothing, takes the selection away. The control that is pressed
    // may then select itself in OnPointerDown.
    if (Nearest<SelectHandler>() != EventSystem::Selected()) EventSystem::SetSelected(nullptr);
    if (!mEvent->hit) return;
    if (Canvas* canvas = Canvas::Around(&mEvent->hit->GetTransform())) {
      mEvent->pressCamera = canvas->ViewCamera();
      mEvent->pixelsPerUnit = canvas->ScaleFactor();
    }
    mEvent->dragged = Nearest<DragHandler>();
    // This has to come before taps is read, as a handler may clear it here; a gliding ScrollRect
    // does.
    Tell(mEvent->dragged, &PotentialDragHandler::OnInitializePotentialDrag);
    if (IsStray()) mEvent->taps = false;
    mClicked = Nearest<ClickHandler>();
    mEvent->pressed = Nearest<PressHandler>();
    // An object that only takes clicks counts as pressed too, so that other fingers find it held.
    if (!mEvent->pressed) mEvent->pressed = mClicked;
    if (!mEvent->taps) {
      mClicked = nullptr;
      // Without a tap only the object to be dragged still hears of the press: a button in a
      // gliding list doesn't.
      if (mEvent->pressed != mEvent->dragged) mEvent->pressed = nullptr;
    }
    if (IsTaken(mEvent->pressed.Get())) mEvent->pressed = mClicked = nullptr;
    Tell(mEvent->pressed, &PressHandler::OnPointerDown);
  }

  // The second half of a quick double tap whose first half has taken away what it was meant for.
  bool IsStray() const;

  void NoteClick() const;
  bool IsTaken(const SceneObject* object) const;  // by another finger

  void Drag() {
    if (!mEvent->dragged) return;
    if (!mEvent->dragging) {
      // Handlers may have switched the threshold off when the press was announced, as Track does.
      if (mEvent->usesDragThreshold && glm::length(mEvent->Way()) < EventSystem::kDragThreshold) return;
      if (IsTaken(mEvent->dragged.Get())) {
        // The finger gives up this drag for good, even if the other one lets go later.
        mEvent->dragged = mClicked = nullptr;
        return;
      }
      mEvent->dragging = true;
      Tell(mEvent->dragged, &DragHandler::OnBeginDrag);
      // Dragging a list by a button in it can't click the button any more, while an object that
      // takes both keeps its click.
      if (mClicked != mEvent->dragged) mClicked = nullptr;
      if (mEvent->pressed != mEvent->dragged) {
        // Told here because Release won't find the object any more once pressed is cleared.
        Tell(mEvent->pressed, &PressHandler::OnPointerUp);
        mEvent->pressed = nullptr;
      }
    }
    Tell(mEvent->dragged, &DragHandler::OnDrag);
  }

  Own<PointerEvent> mEvent;
  Ref<SceneObject> mClicked;  // what a release over it would click
  std::vector<Ref<SceneObject>> mHovered;
  bool mLeft = false;
};

struct Click {
  Ref<SceneObject> object;
  Vector2 place{0};
  // Early enough that a press at time 0 isn't taken for the second half of a double tap.
  double time = -1;
};

struct EventState {
  std::vector<Contact> contacts;
  Click lastClick;
  Ref<SceneObject> selected;
  bool enabled = true;
};
EventState& gEvents = *new EventState;  // outlives the scene at the program's end

bool Contact::IsTaken(const SceneObject* object) const {
  return std::ranges::any_of(gEvents.contacts, [&](const Contact& other) {
    // Objects with a SeveralFingersHandler may be held by more than one finger.
    return &other != this && other.Holds(object) && !object->Get<SeveralFingersHandler>();
  });
}

void Contact::NoteClick() const {
  gEvents.lastClick = {mClicked, mEvent->position, Time::Unscaled()};
}

bool Contact::IsStray() const {
  constexpr double kDoubleTap = 0.3;
  constexpr float kReach = 30;  // units
  const Click& last = gEvents.lastClick;
  // The reach grows with the canvas: at 2 pixels per unit it is 60 pixels.
  if (mEvent->pressTime - last.time > kDoubleTap ||
      glm::distance(mEvent->position, last.place) > kReach * mEvent->pixelsPerUnit)
    return false;
  auto isClicked = [&](SceneObject* hit) {
    return last.object && EventSystem::FindHandler<ClickHandler>(hit) == last.object.Get();
  };
  // If the object clicked last is still found below the finger or at the former place, this is a
  // plain double tap. If at neither, as when the first tap closed a window, the second would hit
  // whatever was behind.
  return !isClicked(mEvent->hit.Get()) && !isClicked(EventSystem::HitTopmost(last.place));
}

Own<PointerEvent> EventAtPointer() {
  Own<PointerEvent> event = Make<PointerEvent>();
  event->position = Pointer::Position();
  return event;
}

void ProcessTouches() {
  for (const Touch& touch : Pointer::Touches()) {
    // Added before the loop below, which then gives the new contact its press in the same frame.
    if (touch.phase == TouchPhase::Began) gEvents.contacts.emplace_back(touch);
    for (Contact& contact : gEvents.contacts)
      if (contact.Event().pointerId == touch.fingerId) contact.Follow(touch);
  }
}

void ProcessWheel() {
  if (Pointer::Wheel() == 0) return;
  Own<PointerEvent> event = EventAtPointer();
  event->wheel = Pointer::Wheel();
  event->hit = EventSystem::HitTopmost(event->position);
  EventSystem::Deliver(EventSystem::FindHandler<WheelHandler>(event->hit.Get()), &WheelHandler::OnWheel,
                       *event);
}

void ProcessSelected() {
  if (!gEvents.selected) return;
  Own<PointerEvent> event = EventAtPointer();
  // Selected is asked anew for each call, since the handler before may have changed the selection.
  EventSystem::Deliver(EventSystem::Selected(), &SelectHandler::OnUpdateSelected, *event);
  if (Keyboard::WentDown(KeyCode::Return))
    EventSystem::Deliver(EventSystem::Selected(), &SubmitHandler::OnSubmit, *event);
  // Opposite arrows pressed in the same frame cancel each other out.
  event->delta = {Keyboard::WentDown(KeyCode::RightArrow) - Keyboard::WentDown(KeyCode::LeftArrow),
                  Keyboard::WentDown(KeyCode::UpArrow) - Keyboard::WentDown(KeyCode::DownArrow)};
  if (event->delta != Vector2(0))
    EventSystem::Deliver(EventSystem::Selected(), &SelectHandler::OnMove, *event);
}

}  // namespace

std::vector<Ref<SceneObject>> EventSystem::HitAll(const Vector2& screen) {
  std::vector<Graphic*> hits;
  for (Canvas* layer : Canvas::Layers()) CanvasWalk::Hit(*layer, screen, hits);
  std::vector<Ref<SceneObject>> objects;
  // Hits come with the topmost last, so they are read backwards to put it first.
  for (auto hit = hits.rbegin(); hit != hits.rend(); ++hit) objects.push_back(&(*hit)->GetSceneObject());
  return objects;
}

SceneObject* EventSystem::HitTopmost(const Vector2& screen) {
  std::vector<Canvas*> layers = Canvas::Layers();
  std::vector<Graphic*> hits;
  // Goes from the top layer down and stops at the first that is hit, so lower layers aren't
  // searched.
  for (auto layer = layers.rbegin(); layer != layers.rend() && hits.empty(); ++layer)
    CanvasWalk::Hit(**layer, screen, hits);
  return hits.empty() ? nullptr : &hits.back()->GetSceneObject();
}

bool EventSystem::CanBeTouched(const SceneObject& object) {
  const RectTransform* place = RectTransform::Of(&object.GetTransform());
  // Only the middle is tried: an object covered there counts as out of reach even if its edges are
  // free.
  const SceneObject* topmost = place ? HitTopmost(place->MiddleOnScreen()) : nullptr;
  return topmost && topmost->GetTransform().IsChildOf(object.GetTransform());
}

bool EventSystem::IsPointerOverUi(int32_t pointerId) {
  return std::ranges::any_of(gEvents.contacts, [&](const Contact& contact) {
    // A negative id asks for any finger. One that lifted in this frame still counts, as its
    // contact is dropped only by the next Process.
    return contact.Event().hit && (pointerId < 0 || contact.Event().pointerId == pointerId);
  });
}

void EventSystem::CancelTouches(const SceneObject& object) {
  for (Contact& contact : gEvents.contacts)
    for (const Ref<SceneObject>& held : {contact.Event().pressed, contact.Event().dragged})
      if (!contact.HasLeft() && held && held->GetTransform().IsChildOf(object.GetTransform()))
        contact.Cancel();
}

SceneObject* EventSystem::Selected() {
  return gEvents.selected.Get();
}

void EventSystem::SetSelected(SceneObject* object) {
  if (object == Selected()) return;
  Own<PointerEvent> event = EventAtPointer();
  // The selection changes before the former object is told. Its handler may select yet another,
  // and then the check below keeps this one from hearing that it is selected.
  Deliver(std::exchange(gEvents.selected, object).Get(), &SelectHandler::OnDeselect, *event);
  if (object == Selected()) Deliver(object, &SelectHandler::OnSelect, *event);
}

bool EventSystem::Enabled() {
  return gEvents.enabled;
}

void EventSystem::SetEnabled(bool enabled) {
  gEvents.enabled = enabled;
}

void EventSystem::Process() {
  // Done here and not at the release, so that the list doesn't shrink while loops and handlers are
  // still using it.
  std::erase_if(gEvents.contacts, std::mem_fn(&Contact::HasLeft));
  if (!gEvents.enabled) {
    // A finger that stays down gets no new contact once events are enabled again, as only a touch
    // that begins makes one.
    for (Contact& contact : gEvents.contacts) contact.Cancel();
    return;
  }
  ProcessSelected();
  ProcessTouches();
  ProcessWheel();
}

void EventSystem::Reset() {
  // Forgets everything without telling any handler, and enables events again.
  gEvents = {};
}

}  // namespace engine
