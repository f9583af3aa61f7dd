/*
 * Listens for the pause event while enabled, and switches the children off when it carries true
 * and on when it carries false.
 */
#include "camera/story/components/HideObjectWhileCGPause.h"

#include "app/objects/ScenePart.h"
#include "engine/scene/SceneObject.h"

namespace game {

void HideObjectWhileCGPause::OnEnabled() {
  PATCHABLE(this);
  mSubscriptions.Event("MovieInCGPauseEvent", {this, &HideObjectWhileCGPause::OnMoviePauseHandle});
}

void HideObjectWhileCGPause::OnDisabled() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  // No event arrives once the subscription is cleared, so children hidden at this moment would
  // otherwise stay hidden.
  if (bHideStatus) Hide(false);
}

void HideObjectWhileCGPause::OnMoviePauseHandle(const Value& obj) {
  PATCHABLE(this, obj);
  Hide(obj.AsBool());
}

void HideObjectWhileCGPause::Hide(bool hidden) {
  bHideStatus = hidden;
  for (const Ref<Transform>& child : std::vector(children)) Activate(child, !hidden);
}

}  // namespace game
