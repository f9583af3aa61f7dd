/*
 * Writes order_in_layer to the renderer on creation, on ModifySortIndex and, if wanted, each
 * frame.
 */
#include "ui/widgets/effects/SortingLayer.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

namespace game {

void SortingLayer::OnCreated() {
  PATCHABLE(this);
  Apply();
}

void SortingLayer::OnFrame() {
  PATCHABLE(this);
  // Frames don't search for a missing renderer; that is left to OnCreated and ModifySortIndex.
  if (updateAllTheTime && mRenderer) Apply();
}

void SortingLayer::ModifySortIndex(int index) {
  PATCHABLE(this, index);
  order_in_layer = index;
  Apply();
}

void SortingLayer::Apply() {
  PATCHABLE(this);
  if (!mRenderer) mRenderer = GetSceneObject().Get<Renderer>();
  if (mRenderer) mRenderer->sortingOrder = order_in_layer;
}

}  // namespace game
