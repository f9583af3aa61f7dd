/*
 * Shows, hides, sorts, grays and connects UI objects. There are several ways to hide, and they
 * leave different marks: SafeActive changes the scale, which SelfSafeActive reads back, and
 * SafeActiveByPos moves the object away. Graying works through the graphic's material, which
 * GetButtonGray later tests. Scroll listeners are remembered in gScrollListeners between adding
 * and removing, so a callback must be removed with the same scroll view and callback it was added
 * with.
 */
#include "app/events/RaiseEvent.h"
#include "app/objects/ScenePart.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "engine/core/ValueConversion.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Dropdown.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/graphics/Text.h"
#include "features/store/UICapitalData.h"
#include "ui/panels/GUIManager.h"
#include "ui/widgets/animations/PanelHideTween.h"
#include "ui/widgets/effects/SortingLayer.h"
#include "ui/widgets/pointer/UGUIButtonScale.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

void GameTools::SetActiveBetter(SceneObject* go, bool status) {
  PATCHABLE(go, status);
  Activate(go, status);
}

// An active object is hidden by a scale of 0 and stays active. An inactive one is activated when
// it is to be shown, with its scale left alone. As showing writes a scale of 1, this suits only
// objects whose normal scale is 1.
void GameTools::SafeActive(SceneObject* go, bool active) {
  PATCHABLE(go, active);
  if (!go) return;
  if (go->IsSelfActive()) {
    go->GetTransform().SetLocalScale(Vector3(active ? 1 : 0));
  } else if (active) {
    SetActiveBetter(go, true);
  }
}

// Reads the scale that SafeActive sets, not the active flag, so an inactive object with a scale of
// 1 also gives true.
bool GameTools::SelfSafeActive(SceneObject* go) {
  PATCHABLE(go);
  constexpr float kSameDistance = 1e-5f;
  return go && glm::distance(go->GetTransform().LocalScale(), Vector3(1)) < kSameDistance;
}

// Showing puts the object at its parent's origin, whatever its position was before, so it suits
// only objects that belong there.
void GameTools::SafeActiveByPos(SceneObject* go, bool active) {
  PATCHABLE(go, active);
  constexpr float kOutOfView = 9999;
  if (go) go->GetTransform().SetLocalPosition({active ? 0 : kOutOfView, 0, 0});
}

// Takes either a scene object or a component. A null object fails both casts, and nothing happens.
void GameTools::SafeDestroy(const Value& objectOrComponent) {
  PATCHABLE(objectOrComponent);
  Object* object = objectOrComponent.AsObject().Get();
  if (auto* scene_object = dynamic_cast<SceneObject*>(object)) scene_object->Destroy();
  if (auto* component = dynamic_cast<Component*>(object)) SceneObject::Destroy(*component);
}

void GameTools::ResetTransform(Transform* tForm) {
  PATCHABLE(tForm);
  if (!tForm) return;
  tForm->SetLocalPosition(Vector3(0));
  tForm->SetLocalRotation(kNoRotation);
  tForm->SetLocalScale(Vector3(1));
}

void GameTools::SetLayer(Transform& t, int layer) {
  PATCHABLE(t, layer);
  // An object named "AirWall" keeps its layer, but the walk still goes on into its children.
  if (t.GetSceneObject().Name() != "AirWall") t.GetSceneObject().SetLayer(layer);
  for (int i = 0; i < t.ChildCount(); ++i) SetLayer(t.Child(i), layer);
}

bool GameTools::IsNull(const Value& value) {
  PATCHABLE(value);
  return value.GetKind() == Value::Kind::Nothing;
}

bool GameTools::IsNullGameObject(const Value& value) {
  PATCHABLE(value);
  return value.IsNothing();
}

namespace {

// What is left of an order below its parent's thousand keeps the order among the effects of one object.
int ByParent(int sortIndex, int order) {
  // An order of 2015 under a parent at 3000 becomes 3015, and doing it again changes nothing. That
  // holds only for whole thousands: a parent at 3500 turns 15 into 3515, and the next call makes
  // it 4015.
  return sortIndex + order % 1000;
}

template <class Companion>
void EnableCompanion(Component& component, bool enabled) {
  // The companion is looked for on the component's own object, and having none is fine.
  if (auto* companion = component.GetSceneObject().Get<Companion>()) companion->SetEnabled(enabled);
}

void SetGray(Graphic& graphic, bool gray) {
  // Ungraying clears the material instead of restoring an earlier one, so a graphic with a
  // material of its own loses it.
  graphic.material = Own<Material>(gray ? GlobalData::GetGrayMat().Get() : nullptr);
}

// Here disabledClick has three states. Nothing leaves the listener and the Toggle as they are.
// False keeps the listener on while gray, and true turns it off. In both of these cases the Toggle
// follows the flag.
void SetButtonGrayBy(Graphic* graphic, bool flag, const Value& disabledClick) {
  if (!graphic) return;
  SetGray(*graphic, flag);
  EnableCompanion<UGUIButtonScale>(*graphic, !flag);
  if (disabledClick.IsNothing()) return;
  // Ungraying turns the listener on whatever disabledClick says, so a button grayed with true can
  // be ungrayed with false and still gets its clicks back.
  if (!flag || disabledClick.AsBool()) EnableCompanion<UGUIEventListener>(*graphic, !flag);
  EnableCompanion<Toggle>(*graphic, !flag);
}

}  // namespace

void GameTools::SetRendererOrder(SceneObject* go, int sortIndex) {
  PATCHABLE(go, sortIndex);
  if (!go) return;
  for (Renderer* renderer : go->GetAll<Renderer>()) renderer->sortingOrder = sortIndex;
}

void GameTools::SetSortingLayerOrder(SceneObject* go, int sortIndex) {
  PATCHABLE(go, sortIndex);
  if (!go) return;
  for (SortingLayer* layer : go->GetAll<SortingLayer>()) layer->ModifySortIndex(sortIndex);
}

void GameTools::SetRendererOrderByParent(SceneObject* go, int sortIndex) {
  PATCHABLE(go, sortIndex);
  if (!go) return;
  for (Renderer* renderer : go->GetAll<Renderer>())
    renderer->sortingOrder = ByParent(sortIndex, renderer->sortingOrder);
}

void GameTools::SetRendererOrderByParentAdd(SceneObject* go) {
  PATCHABLE(go);
  if (!go) return;
  // The renderers get bases of 10, 20, 30 and so on in the order found, so two with an order of 5
  // end at 15 and 25. Each further call adds the bases again.
  int place = 0;
  for (Renderer* renderer : go->GetAll<Renderer>())
    renderer->sortingOrder = ByParent(10 * ++place, renderer->sortingOrder);
}

void GameTools::SetSortingLayerOrderByParent(SceneObject* go, int sortIndex) {
  PATCHABLE(go, sortIndex);
  if (!go) return;
  for (SortingLayer* layer : go->GetAll<SortingLayer>())
    layer->ModifySortIndex(ByParent(sortIndex, layer->order_in_layer));
}

void GameTools::SetCanvasLayerOrderByParent(SceneObject* go, int sortIndex) {
  PATCHABLE(go, sortIndex);
  if (!go) return;
  for (Canvas* canvas : go->GetAll<Canvas>())
    canvas->sortingOrder = ByParent(sortIndex, canvas->sortingOrder);
}

void GameTools::SetImageGray(Image* component, bool flag) {
  PATCHABLE(component, flag);
  if (component) SetGray(*component, flag);
}

void GameTools::OnlySetButtonGay(Image* component, bool flag) {
  PATCHABLE(component, flag);
  if (component) SetGray(*component, flag);
}

// A plain bool as the last argument picks this overload, which also switches the Button. The
// overloads taking a Value leave the Button alone.
void GameTools::SetButtonGray(Image* component, bool flag, bool disabledClick) {
  PATCHABLE(component, flag, disabledClick);
  if (!component) return;
  SetButtonGrayBy(component, flag, disabledClick);
  EnableCompanion<Button>(*component, !flag);
}

void GameTools::SetButtonGray(Image* component, bool flag, const Value& disabledClick) {
  PATCHABLE(component, flag, disabledClick);
  SetButtonGrayBy(component, flag, disabledClick);
}

void GameTools::SetButtonGray(RawImage* component, bool flag, const Value& disabledClick) {
  PATCHABLE(component, flag, disabledClick);
  SetButtonGrayBy(component, flag, disabledClick);
}

bool GameTools::GetButtonGray(Component* component) {
  PATCHABLE(component);
  // Lets only the two kinds of graphic through that the setters accept, which also makes the
  // static_cast below valid. A null component fails both casts and gives false.
  if (!dynamic_cast<Image*>(component) && !dynamic_cast<RawImage*>(component)) return false;
  return bool(static_cast<Graphic*>(component)->material);
}

void GameTools::WrapText(Text& text) {
  PATCHABLE(text);
  text.SetHorizontalOverflow(Text::Overflow::Wrap);
}

void GameTools::OpenView(const std::string& uiname, bool flag) {
  PATCHABLE(uiname, flag);
  if (GUIManager::Instance->HasView(uiname)) {
    GUIManager::Instance->ShowViewPosition(uiname, flag);
  } else {
    GUIManager::Instance->CreateView(uiname, flag);
  }
}

void GameTools::AddPanelHideTweenComp(SceneObject* obj) {
  PATCHABLE(obj);
  if (obj) obj->Add<PanelHideTween>();
}

void GameTools::SendTabCapital(int tabId, const std::string& ViewName) {
  PATCHABLE(tabId, ViewName);
  Own<script::Table> tab = LuaManager::Instance->GetNewLuaTable();
  // The key names and the event name are a contract with whoever listens, so they can only change
  // together.
  tab->Set("panel_name", ViewName);
  tab->Set("tab_id", tabId);
  RaiseEvent("ChangeUICapitalByTabs", ToValue(tab));
}

void GameTools::SendTabUIEvent(int tabID) {
  PATCHABLE(tabID);
  UICapitalData::GetTabData(tabID);
}

namespace {

// The scroll views call with a position; these are the listeners made for callbacks that don't take one.
struct ScrollListener {
  // Turns false once the scroll view is gone, which the sweep in ScrollonValueChangedAddListen
  // relies on.
  Ref<ScrollRect> scroll;
  VoidDelegate callback;
  // The very delegate that was added to the scroll view, needed again to take it off.
  Delegate<void(Vector2)> listener;
};
std::vector<ScrollListener> gScrollListeners;

}  // namespace

void GameTools::ScrollonValueChangedAddListen(ScrollRect& scroll, const VoidDelegate& cb) {
  PATCHABLE(scroll, cb);
  // Entries of scroll views that went away without a removal are dropped here, or the list would
  // keep growing.
  std::erase_if(gScrollListeners, [](const ScrollListener& one) { return !one.scroll; });
  // Captures a copy of the callback, as the reference may not outlive this call.
  Delegate<void(Vector2)> listener = [cb](Vector2) { cb(); };
  gScrollListeners.push_back({&scroll, cb, listener});
  scroll.onValueChanged += listener;
}

void GameTools::ScrollonValueChangedRemoveListener(ScrollRect& scroll, const VoidDelegate& cb) {
  PATCHABLE(scroll, cb);
  // Finds the first match only, so a callback added twice must be removed twice. A pair that was
  // never added is ignored.
  auto found = std::ranges::find_if(gScrollListeners, [&](const ScrollListener& one) {
    return one.scroll == Ref<ScrollRect>(&scroll) && one.callback == cb;
  });
  if (found == gScrollListeners.end()) return;
  // Must come before the erase, which destroys the entry that holds the listener.
  scroll.onValueChanged -= found->listener;
  gScrollListeners.erase(found);
}

// The callback already takes the index that the dropdown sends, so it needs no wrapper and no
// entry in a list.
void GameTools::DropDownOnValueChangedAddListen(Dropdown& dropdown, const IntDelegate& cb) {
  PATCHABLE(dropdown, cb);
  dropdown.onValueChanged += cb;
}

}  // namespace game
