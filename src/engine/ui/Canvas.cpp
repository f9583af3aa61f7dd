#include "engine/ui/Canvas.h"

#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace engine {

void Canvas::OnEnabled() {
  auto* rectangle = dynamic_cast<RectTransform*>(&GetTransform());
  if (rectangle && !dynamic_cast<RectTransform*>(rectangle->Parent()))
    rectangle->sizeDelta = {Screen::Width(), Screen::Height()};
}

}  // namespace engine
