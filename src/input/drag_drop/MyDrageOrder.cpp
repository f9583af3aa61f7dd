#include "input/drag_drop/MyDrageOrder.h"

#include "engine/scene/SceneObject.h"
#include "engine/storage/SettingsStore.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"

namespace game {

namespace {

constexpr Color kUnseen{1, 1, 1, 0};

std::string SlotOf(const SceneObject& icon) {
  return icon.GetTransform().ChildCount() ? icon.GetTransform().Child(0).GetSceneObject().Name() : "";
}

}  // namespace

int MyDrageOrder::IsOnDrop() const {
  PATCHABLE(this);
  return misOnDrop;
}

void MyDrageOrder::SetIsOnDrop(int value) {
  PATCHABLE(this, value);
  misOnDrop = value;
}

void MyDrageOrder::OnBeginDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  PickUp(eventData);
  SettingsStore::Set<int>(kDropped, 0);
  SetIsOnDrop(0);
}

void MyDrageOrder::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  Follow(eventData);
}

void MyDrageOrder::OnEndDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  const SceneObject& icon = GetSceneObject();
  Ref<SceneObject> target = TargetOf(eventData);
  SwapWith(target.Get());
  if (SettingsStore::Get<int>(kDropped) == 1 || !target) return;
  Transform* holder = target->GetTransform().Parent();
  if (holder && holder->GetSceneObject().Name() == icon.Name()) return SendOrder(icon.Name(), SlotOf(icon));
  Picture().SetColor(kUnseen);
  SendOrder("0", SlotOf(icon));
}

void MyDrageOrder::OnDrop(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  const SceneObject& icon = GetSceneObject();
  if (const Ref<SceneObject> dragged = eventData.dragged) {
    SendOrder(dragged->Name(), SlotOf(icon));
    const std::string from = SlotOf(*dragged);
    if (from.empty() || from == "Icon") return;  // it comes from no slot
    if (Image* image = dragged->Get<Image>(); image && dragged->Name() != icon.Name())
      image->SetColor(kUnseen);
    SendOrder(icon.Name(), from);
  }
  SettingsStore::Set<int>(kDropped, 1);
  SetIsOnDrop(1);
}

}  // namespace game
