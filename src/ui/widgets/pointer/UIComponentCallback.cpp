/*
 * Turns slider input into client events that carry only the object's name, so a receiver has to
 * read the value itself. Release and exit raise the same event, so one gesture can raise it twice.
 */
#include "ui/widgets/pointer/UIComponentCallback.h"

#include "app/events/RaiseEvent.h"
#include "engine/scene/SceneObject.h"

namespace game {

static void RaiseForSlider(const char* event, const SceneObject& slider) {
  RaiseEvent(event, slider.Name());
}

void UIComponentCallback::UISliderCallback() {
  PATCHABLE(this);
  RaiseForSlider("UISliderValueChange", GetSceneObject());
}
void UIComponentCallback::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  RaiseForSlider("UISliderValueSure", GetSceneObject());
}
void UIComponentCallback::OnPointerExit(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  RaiseForSlider("UISliderValueSure", GetSceneObject());
}

}  // namespace game
