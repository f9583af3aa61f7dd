/*
 * Goes through the canvas system's two rebuild queues each frame and logs a line for each waiting
 * graphic that has a canvas. The queues are only read, so the rebuilds themselves go on as before.
 */
#include "ui/widgets/screen/UIBuildRevertCheck.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Graphic.h"

namespace game {

void UIBuildRevertCheck::OnFrame() {
  PATCHABLE(this);
  for (const Ref<RectTransform>& layout : std::vector(m_LayoutRebuildQueue()))
    ObjectValidForUpdate(layout.Get());
  // Loops over a copy, so a change to the queue during the calls can't invalidate the iteration.
  for (const Ref<Graphic>& graphic : std::vector(m_GraphicRebuildQueue())) {
    // Entries can be null, and a graphic can be without a canvas; neither is logged.
    Canvas* canvas = ObjectValidForUpdate(graphic.Get()) ? graphic->GetCanvas() : nullptr;
    if (canvas)
      Log::Information(fmt::format("{0}引起{1}网格重建", graphic->GetSceneObject().Name(),
                                   canvas->GetSceneObject().Name()));
  }
}

const std::vector<Ref<RectTransform>>& UIBuildRevertCheck::m_LayoutRebuildQueue() const {
  PATCHABLE(this);
  return CanvasUpdates::LayoutQueue();
}

const std::vector<Ref<Graphic>>& UIBuildRevertCheck::m_GraphicRebuildQueue() const {
  PATCHABLE(this);
  return CanvasUpdates::GraphicQueue();
}

bool UIBuildRevertCheck::ObjectValidForUpdate(Object* element) const {
  PATCHABLE(this, element);
  // Only tests for null; the pointer converts to bool.
  return element;
}

}  // namespace game
