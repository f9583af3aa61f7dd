#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace game {

// A dial: it turns as the finger goes around its centre, and clicks once in a drag.
class DragRotation : public Component, public DragHandler {
 public:
  Own<AudioClip> audioClip;  // absent: the usual one

  void OnCreated() override;
  void LoadVideoComplete(const Own<Object>& o, const Value& obj);  // of the sound
  void OnBeginDrag(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnEndDrag(PointerEvent& eventData) override;
  void SetDraggedRotation(PointerEvent& eventData);

 private:
  OPEN_TO_SCRIPTS;

  int rota_a = 0;          // degrees at the last step
  bool startPost = false;  // this drag has had its sound
};

}  // namespace game
