#pragma once

#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

// A listener that also takes drags, which a scroll view around it then doesn't get.
class UGUIEventListenerEx : public UGUIEventListener, public DragHandler {
 public:
  GameObjectVectorDelegate onBeginDrag, onEndDrag, onDrag;

  static UGUIEventListenerEx& Get(SceneObject& go);  // adds one also beside a plain listener

  void OnBeginDrag(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnEndDrag(PointerEvent& eventData) override;
  void OnDestroyed() override;
};

}  // namespace game
