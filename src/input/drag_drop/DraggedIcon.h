#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// The base of the icons that a finger carries about. What they stand for travels in the names of the
// template's objects: an item's or skill's id, or a slot's index.
class DraggedIcon : public Component, public DragHandler {
 public:
  Ref<Transform> bg;          // the icon travels below the parent of this one's parent, over its neighbours
  Ref<Transform> rawParent;   // where it was taken from
  Ref<SceneObject> exchange;  // a copy of the icon that it has changed places with

  // Tells the server what an order slot holds; 0 is nothing. Nothing is sent for a name that is no number.
  HIDDEN static void SendOrder(std::string_view itemId, std::string_view slot);

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN static constexpr const char* kDropped = "mark";  // a setting: a target has reported this drag

  HIDDEN Image& Picture() const;
  HIDDEN bool HasPicture() const;
  HIDDEN void PickUp(PointerEvent& eventData);
  HIDDEN void Follow(PointerEvent& eventData);
  HIDDEN static SceneObject* TargetOf(const PointerEvent& eventData);  // where it is dropped, if it is
  HIDDEN void PutDown(Transform* parent);
  HIDDEN void SwapWith(SceneObject* target);  // goes back when that is no icon
};

}  // namespace game
