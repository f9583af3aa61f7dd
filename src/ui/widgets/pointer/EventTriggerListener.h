/*
 * Declares a component that offers touches on its object as delegates, each called with the object
 * and a guide number. Subscribers come in through the Add methods or through the public delegates,
 * and both ways reach the same chains.
 */
#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace game {

// Reports touches as they come, with the number by which a guide knows the object.
class EventTriggerListener : public Component,
                             public PressHandler,
                             public ClickHandler,
                             public PotentialDragHandler,
                             public HoverHandler {
 public:
  using UIDelegate = Delegate<void(SceneObject* go, int guideId)>;

  // A plain assignment replaces all subscribers of a delegate, while += keeps them. onExit and
  // onPointUp have no Add or Remove methods, so they are reached only here.
  UIDelegate onPointerDown, onPointerClick, onInitializePotentialDrag, onExit, onPointUp;

  static EventTriggerListener& GetListener(SceneObject& go);
  void SetGuideId(int guideId);
  int GetGuideId() const;

  void AddPointerDownEvent(const UIDelegate& call);
  void RemovePointerClickDownEvent(const UIDelegate& call);  // of the press, despite its name
  void AddPointerClickEvent(const UIDelegate& call);
  void RemovePointerClickEvent(const UIDelegate& call);
  void AddonInitializePotentialDragEvent(const UIDelegate& call);
  void RemoveOnInitializePotentialDragEvent(const UIDelegate& call);

  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerClick(PointerEvent& eventData) override;
  void OnInitializePotentialDrag(PointerEvent& eventData) override;
  void OnPointerExit(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;

 private:
  OPEN_TO_SCRIPTS;

  // Subscribers get 0 for an object whose number was never set.
  int mGuideId = 0;
};

}  // namespace game
