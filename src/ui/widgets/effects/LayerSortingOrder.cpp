/*
 * Shifts the sorting orders of several renderers by the same amount, which keeps their order among
 * themselves. Numbers given before the first frame are only remembered, as the renderers aren't
 * collected yet.
 */
#include "ui/widgets/effects/LayerSortingOrder.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

namespace game {

void LayerSortingOrder::OnFirstFrame() {
  PATCHABLE(this);
  for (Renderer* renderer : GetSceneObject().GetAll<Renderer>()) renderers.push_back(renderer);
  mInited = true;
  lastLayerIndex = 0;  // nothing has been added so far, however many changes there were
  if (currLayerIndex > 0) UpdateOrder();
}

void LayerSortingOrder::ChangeLayerSortingOrder(int index) {
  PATCHABLE(this, index);
  lastLayerIndex = std::exchange(currLayerIndex, index);
  if (mInited) UpdateOrder();
}

// Adds a difference: going from 5 to 8 adds 3. A second call without a new number would add it
// again.
void LayerSortingOrder::UpdateOrder() {
  PATCHABLE(this);
  for (const Ref<Renderer>& renderer : renderers)
    if (renderer) renderer->sortingOrder += currLayerIndex - lastLayerIndex;
}

}  // namespace game
