#pragma once

#include "engine/ui/events/PointerHandlers.h"
#include "ui/widgets/pointer/PointerDelegates.h"
#include "ui/widgets/pointer/PointerFeedback.h"

namespace game {

// Reports the touches of a UI object; every button of the game is one. Times are seconds of game time.
//
//   UGUIEventListener::Get(button).onClick = {this, &Panel::OnBuy};
class UGUIEventListener : public PointerFeedback,
                          public ClickHandler,
                          public PressHandler,
                          public HoverHandler,
                          public SelectHandler {
 public:
  GameObjectDelegate onClick;  // not again within a tenth of a second
  GameObjectDelegate onEnter, onExit;
  GameObjectBoolDelegate onPress, onPressDown, onPressUp;
  GameObjectDelegate onSelect, onUpdateSelect;

  // A press and a release tell nothing; holding repeats onPress with false.
  bool OpenLongPress = false;
  float interval = 0.5f;
  float longPressDelay = 1;
  bool isTouchDown = false;
  double touchBegin = 0;
  double lastInvokeTime = 0;
  double buttonCD = 0;        // when it was last clicked
  bool PointUpClick = false;  // in lists: a release on it clicks, unless the list was dragged

  static UGUIEventListener& Get(SceneObject& go);  // adds one where there is none
  HIDDEN static UGUIEventListener& Get(SceneObject& go, ListenerType added);
  static void SetSelectedGameObject(SceneObject* go);
  void SetIsTouchDown(bool b);

  void OnPointerClick(PointerEvent& eventData) override;
  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;
  void OnPointerEnter(PointerEvent& eventData) override;
  void OnPointerExit(PointerEvent& eventData) override;
  void OnSelect(PointerEvent& eventData) override;
  void OnUpdateSelected(PointerEvent& eventData) override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;
};

}  // namespace game
