#include "input/drag_drop/Drag2.h"

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"

namespace game {

void Drag2::OnFirstFrame() {
  PATCHABLE(this);
  dragObjRect = RectTransform::Of(&canv->GetTransform());
}

void Drag2::OnBeginDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  dragObj = &SceneObject::Create("icon", &canv->GetTransform());
  dragObj->SetLayer(GetSceneObject().Layer());
  dragObj->GetOrAdd<RectTransform>();
  Image& picture = dragObj->Add<Image>();
  picture.takesPointer = false;
  picture.SetOverrideSprite(Own<Sprite>(Ref(GetSceneObject().Get<Image>())->OverrideSprite()));
  OnDrag(eventData);
}

void Drag2::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!dragObj) return;
  if (auto place = dragObjRect->ScreenToWorld(eventData.position, eventData.pressCamera.Get())) {
    dragObj->GetTransform().SetPosition(*place);
    dragObj->GetTransform().SetRotation(dragObjRect->Rotation());
  }
}

void Drag2::OnEndDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (Ref<SceneObject> copy = std::exchange(dragObj, nullptr)) copy->Destroy();
}

}  // namespace game
