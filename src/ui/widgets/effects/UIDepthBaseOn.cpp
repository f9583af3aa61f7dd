/*
 * Init collects the renderers and finds a canvas; from then on OnFrame lets CheckQueue pass the
 * canvas's order on whenever it changes, or just once with runOnlyOnce. Call ReSet before another
 * Init, or the old renderers stay in the list.
 */
#include "ui/widgets/effects/UIDepthBaseOn.h"

#include "engine/core/Log.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/Image.h"

namespace game {

void UIDepthBaseOn::Init() {
  PATCHABLE(this);
  // It may be listed twice, which does no harm because the order is set, not added.
  if (auto* own = GetSceneObject().Get<Renderer>()) mRenders.push_back(own);  // also while it is inactive
  for (Renderer* renderer : GetSceneObject().GetAll<Renderer>()) mRenders.push_back(renderer);
  // With a Target given, Panel isn't looked up here, so the caller has to set it too.
  if (!Target) {
    Transform* above = GetTransform().Parent();
    if (!above) return;
    for (int level = 0; above && level < kLevelsSearched; ++level, above = above->Parent()) {
      Target = above->GetSceneObject().Get<Image>();
      // An image without a canvas doesn't end the search; the next level up replaces it.
      if (!Target) continue;
      Panel = Target->GetCanvas();
      if (Panel) break;
      Log::Information("Target.canvas is Null");
    }
  }
  mInit = true;
}

void UIDepthBaseOn::ReSet() {
  PATCHABLE(this);
  mRenders.clear();
  Target = nullptr;
  Panel = nullptr;
  // Otherwise new renderers would get no order while the canvas keeps its old one.
  lastQueue = -1;
}

void UIDepthBaseOn::OnFrame() {
  PATCHABLE(this);
  if (std::exchange(mInit, false)) CheckQueue();
  if (!runOnlyOnce) CheckQueue();
}

void UIDepthBaseOn::CheckQueue() {
  PATCHABLE(this);
  if (!Panel) return;
  // A canvas at 10 with the default offset puts the renderers at 11.
  int order = Panel->DrawOrder() + rendererQOffset;
  if (std::exchange(lastQueue, order) == order) return;
  for (const Ref<Renderer>& renderer : mRenders)
    if (renderer) renderer->sortingOrder = order;
}

}  // namespace game
