/*
 * While the button is interactable, a click sends the message first and then calls onClick.
 */
#include "engine/ui/controls/Button.h"

#include "engine/scene/SceneObject.h"

namespace engine {

void Button::OnPointerClick(PointerEvent&) {
  if (!IsInteractable()) return;
  if (!message.empty()) (receiver ? *receiver : GetSceneObject()).Send(message);
  onClick();
}

}  // namespace engine
