#include "input/drag_drop/Drop.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"
#include "input/drag_drop/DraggedIcon.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

void Drop::OnDrop(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!eventData.dragged) return;
  if (auto* loader = eventData.dragged->Get<UGUIImageLoader>(); loader && loader->GetImage())
    Ref(GetSceneObject().Get<Image>())
        ->SetOverrideSprite(Own<Sprite>(Ref(loader->GetImage())->OverrideSprite()));
  DraggedIcon::SendOrder(eventData.dragged->Name(), GetSceneObject().Name());
}

}  // namespace game
