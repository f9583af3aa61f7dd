#pragma once

#include "engine/Description.h"
#include "engine/scene/SceneObject.h"

namespace game {

// Activates or deactivates the object of a widget, if there is one.
template <class Widget>
void ShowPart(const Widget& widget, bool shown) {
  if (widget) widget->GetSceneObject().SetActive(shown);
}

template <class Widget>
bool IsPartShown(const Widget& widget) {
  return widget && widget->GetSceneObject().IsSelfActive();
}

}  // namespace game
