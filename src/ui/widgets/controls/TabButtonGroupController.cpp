/*
 * Connects a row of buttons with the looks of their tabs and with a callback. A press runs the
 * listener, which turns the button into its number and passes that to SetTabIndex; there the looks
 * are switched and the number is reported. The listeners share ownership of the controller, so
 * they keep it alive until RemoveListener takes them off.
 */
#include "ui/widgets/controls/TabButtonGroupController.h"

#include "app/objects/ScenePart.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

Own<TabButtonGroupController> TabButtonGroupController::create(
    const std::vector<Ref<SceneObject>>& buttonGroups, int index, const IntDelegate& clickCallback,
    const std::vector<Looks>& displayGroups) {
  PATCHABLE(buttonGroups, index, clickCallback, displayGroups);
  auto tabs = Make<TabButtonGroupController>();
  tabs->buttonGroups = buttonGroups;
  tabs->index = index;
  tabs->clickCallback = clickCallback;
  tabs->displayGroups = displayGroups;
  tabs->AddListener();
  // An index out of range, such as 0, selects and reports nothing here, yet GetTabIndex returns
  // it, because it was stored above.
  tabs->SetTabIndex(index);
  return tabs;
}

void TabButtonGroupController::destroy() {
  PATCHABLE(this);
  Own<TabButtonGroupController> kept = ShareOwnership(this);  // the buttons may be its last owners
  RemoveListener();
  buttonGroups.Drop();
  clickCallback = nullptr;
  displayGroups.Drop();
}

void TabButtonGroupController::AddListener() {
  PATCHABLE(this);
  GameObjectBoolDelegate choose = [tabs = ShareOwnership(this)](SceneObject* go, bool) {
    tabs->SetTabIndex(tabs->GetSelectIndex(go));
  };
  for (size_t i = 0; i < buttonGroups.size(); ++i)  // a script's Get may change them
    if (SceneObject* button = buttonGroups[i].Get()) UGUIEventListener::Get(*button).onPress = choose;
}

void TabButtonGroupController::RemoveListener() {
  PATCHABLE(this);
  // Needed here as well, since this can be called without destroy, and clearing the last listener
  // could free the controller inside the loop.
  Own<TabButtonGroupController> kept = ShareOwnership(this);
  for (size_t i = 0; i < buttonGroups.size(); ++i)
    if (SceneObject* button = buttonGroups[i].Get()) UGUIEventListener::Get(*button).onPress = nullptr;
}

void TabButtonGroupController::SetTabIndex(int index) {
  PATCHABLE(this, index);
  // With three buttons, 1 to 3 pass. The 0 that GetSelectIndex gives for an unknown object ends
  // here.
  if (index < 1 || index > std::ssize(buttonGroups)) return;
  // Stored before the callback runs, so GetTabIndex already gives the new tab there. Choosing the
  // selected tab again reports it again.
  this->index = index;
  SelectAll(false);
  Select(index - 1, true);
  clickCallback(index);
}

int TabButtonGroupController::GetTabIndex() const {
  PATCHABLE(this);
  return index;
}

int TabButtonGroupController::GetSelectIndex(SceneObject* go) const {
  PATCHABLE(this, go);
  auto found = std::ranges::find(buttonGroups, Ref(go));
  // The first button, at position 0, gives 1. For a button listed twice, the first place counts.
  return found == buttonGroups.end() ? 0 : int(found - buttonGroups.begin()) + 1;
}

void TabButtonGroupController::SelectAll(bool visible) {
  PATCHABLE(this, visible);
  if (buttonGroups.empty()) return;
  for (size_t tab = 0; tab < displayGroups.size(); ++tab) ShowLooks(displayGroups[tab], visible);
}

void TabButtonGroupController::Select(int index, bool visible) {
  PATCHABLE(this, index, visible);
  // The limit is the number of looks, not of buttons: a tab without looks changes nothing on
  // screen but is still reported by SetTabIndex.
  if (buttonGroups.empty() || index < 0 || index >= std::ssize(displayGroups)) return;
  ShowLooks(displayGroups[index], visible);
}

void TabButtonGroupController::ShowLooks(const Looks& looks, bool visible) {
  auto look = [&](bool selected) {
    const Ref<SceneObject>* object = Lookup(looks, selected ? "down" : "up");
    return object ? object->Get() : nullptr;
  };
  // With visible true, "up" is hidden and "down" shown; with false it is the reverse. Showing
  // comes last, so an object used for both looks ends up visible.
  SceneObject *hidden = look(!visible), *shown = look(visible);
  SetDisplayVisible(hidden, false);
  SetDisplayVisible(shown, true);
}

void TabButtonGroupController::SetDisplayVisible(SceneObject* obj, bool visible) {
  PATCHABLE(this, obj, visible);
  Activate(obj, visible);
}

}  // namespace game
