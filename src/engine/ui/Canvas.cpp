#include "engine/ui/Canvas.h"

#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace engine {

void Canvas::OnEnabled() {
  Transform* parent = GetTransform().Parent();
  if (parent && parent->GetSceneObject().GetInParents<Canvas>()) return;
  FitScreen();
  Screen::onResized += {this, &Canvas::FitScreen};
}

void Canvas::OnDisabled() {
  Screen::onResized -= {this, &Canvas::FitScreen};
}

void Canvas::FitScreen() {
  auto* rectangle = dynamic_cast<RectTransform*>(&GetTransform());
  if (!rectangle) return;
  rectangle->sizeDelta = {Screen::Width(), Screen::Height()};
  if (!camera) rectangle->SetPosition({rectangle->sizeDelta * rectangle->pivot, 0});
}

}  // namespace engine
