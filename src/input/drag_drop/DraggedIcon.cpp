#include "input/drag_drop/DraggedIcon.h"

#include "engine/core/text/ReadNumber.h"
#include "engine/render/Camera.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"
#include "session/commands/GameCommand.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

namespace {

void DestroyAfter(SceneObject& object, double seconds, Component& timekeeper) {
  timekeeper.Start([](Ref<SceneObject> doomed, double delay) -> Routine {
    co_await Seconds(delay);
    if (doomed) doomed->Destroy();
  }(&object, seconds));
}

}  // namespace

void DraggedIcon::SendOrder(std::string_view itemId, std::string_view slot) {
  constexpr int kOrders = 883, kFillSlot = 6;
  const std::optional<int64_t> item = ReadNumber<int64_t>(itemId);
  const std::optional<int> index = ReadNumber<int>(slot);
  if (item && index) GameCommand::SendCustom(kOrders, kFillSlot, *item, *index);
}

Image& DraggedIcon::Picture() const {
  return *Ref(GetSceneObject().Get<Image>());
}

bool DraggedIcon::HasPicture() const {
  auto* loader = GetSceneObject().Get<UGUIImageLoader>();
  return loader && loader->GetImage() && Ref(loader->GetImage())->OverrideSprite();
}

void DraggedIcon::PickUp(PointerEvent& eventData) {
  rawParent = GetTransform().Parent();
  GetTransform().SetParent(Ref(bg->Parent())->Parent());
  Follow(eventData);
  Picture().takesPointer = false;  // or it would hide what lies under the finger
}

void DraggedIcon::Follow(PointerEvent& eventData) {
  Ref<RectTransform> rect = RectTransform::Of(&GetTransform());
  if (auto place = rect->ScreenToWorld(eventData.position, eventData.pressCamera.Get()))
    rect->SetPosition(*place);
}

SceneObject* DraggedIcon::TargetOf(const PointerEvent& eventData) {
  return eventData.phase == TouchPhase::Canceled ? nullptr : eventData.hit.Get();
}

void DraggedIcon::PutDown(Transform* parent) {
  GetTransform().SetParent(parent);
  GetTransform().SetLocalPosition(Vector3(0));
  Picture().takesPointer = true;
}

void DraggedIcon::SwapWith(SceneObject* target) {
  Transform* holder = target ? target->GetTransform().Parent() : nullptr;
  if (!holder || holder->GetSceneObject().Name() != "Icon") return PutDown(rawParent.Get());
  exchange = &SceneObject::Copy(*target);
  PutDown(holder);
  DestroyAfter(*exchange, 0.2, *this);
  DestroyAfter(*target, 0.3, *this);
  SceneObject& moved = SceneObject::Copy(*exchange, rawParent.Get());
  moved.SetName(target->Name());
  moved.GetTransform().SetLocalPosition(Vector3(0));
  if (Image* image = moved.Get<Image>()) image->SetEnabled(true);
}

}  // namespace game
