#include "ui/widgets/screen/UIBuildRevertCheck.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/graphics/Graphic.h"

namespace game {

void UIBuildRevertCheck::OnFrame() {
  PATCHABLE(this);
  for (const Ref<Graphic>& graphic : CanvasUpdates::GraphicQueue()) {
    Canvas* canvas = ObjectValidForUpdate(graphic.Get()) ? graphic->GetCanvas() : nullptr;
    if (canvas)
      Log::Information(fmt::format("{0}引起{1}网格重建", graphic->GetSceneObject().Name(),
                                   canvas->GetSceneObject().Name()));
  }
}

bool UIBuildRevertCheck::ObjectValidForUpdate(Object* element) const {
  PATCHABLE(this, element);
  return element;
}

}  // namespace game
