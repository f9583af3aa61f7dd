/*
 * Ties UI components to their object's rectangle: adding one supplies a RectTransform where there
 * is none, and GetRectTransform relies on that, throwing an error if the rectangle is no longer
 * there.
 */
#include "engine/ui/UiComponent.h"

#include "engine/core/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

namespace engine {

RectTransform& UiComponent::GetRectTransform() const {
  RectTransform* rectangle = RectTransform::Of(&GetTransform());
  if (!rectangle) throw Error("the UI object '{}' has lost its rectangle", GetSceneObject().Name());
  return *rectangle;
}

Canvas* UiComponent::GetCanvas() const {
  return Canvas::Around(&GetTransform());
}

void UiComponent::OnAdded() {
  if (!RectTransform::Of(&GetTransform())) GetSceneObject().Add<RectTransform>();
}

}  // namespace engine
