// Hiding and destroying panels, singly and in groups.

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/scripting/LuaManager.h"
#include "engine/core/Lists.h"
#include "engine/ui/RectTransform.h"
#include "session/hubs/Guarded.h"
#include "ui/panels/EscapeHandler.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/UIPanelData.h"

namespace game {

static bool ClosesForCutscene(const std::string&, const PanelData* row, const IView* view) {
  // A built panel answers by its own flag; one still loading is judged by its row, and without a
  // row it stays.
  return view ? view->ClosePanelWhenCG : row && row->cgClose;
}

void GUIManager::HideView(const std::string& uiName) {
  PATCHABLE(this, uiName);
  if (uiName == "LoadingPanel") LogManager::Log("HideView LoadingPanel");
  if (IView* view = Created(uiName)) HideView(*view);
}

void GUIManager::HideView(IView& view) {
  PATCHABLE(this, view);
  // A failure in OnHide must not keep the panel from being moved away and unlisted.
  Guarded([&] { view.OnHide(); });
  if (view.ViewRectTransform) view.ViewRectTransform->SetLocalPosition(hidePos);
  // Unlisting comes before the check below, so that IsHaveShowClearPanel judges the remaining
  // panels and not this one.
  RemoveFormShowing(&view);
  if (view.Fixed != 1 && view.HideRestore == 1 && !IsHaveShowClearPanel())
    RaiseEvent("RestoreScreenPanel", view.ViewName);
  RaiseEvent("Hide_Panel", view.ViewName);
  RaiseEvent("CheckLimitGiftWhenClosePanel", view.ViewName);
}

void GUIManager::AddDelayHideView(const std::string& uiName) {
  PATCHABLE(this, uiName);
  AddOnce(mDelayHideView, uiName);
}

void GUIManager::HideDelayViews() {
  PATCHABLE(this);
  // The size is read on each pass, so a panel that is added while another hides is still hidden in
  // this round, before the list is cleared.
  for (size_t i = 0; i < mDelayHideView.size(); ++i)
    if (IView* view = Created(mDelayHideView[i])) HideView(*view);
  mDelayHideView.clear();
}

void GUIManager::DestroyView(const std::string& uiName) {
  PATCHABLE(this, uiName);
  const std::string name = uiName;  // which may be one of those that go here
  // If this panel was the target of a jump, the panels left for it return first, even when it
  // doesn't exist itself any more.
  CheckGetMethod(name);
  IView* view = Created(name);
  // The erase happens in either case and ends the opening; the block is for a panel that isn't
  // built yet.
  if (mOpening.erase(name) && !view) {
    mViewNameDic.erase(name);
    RemoveCompletePanel(name);
  }
  if (!view || !view->ViewObject) return;
  // Once it is out of the records, a DestroyView of the same name from OnHide or OnDestroy finds
  // no panel and ends early.
  RemoveViewCache(view);
  Guarded([&] { HideView(*view); });  // whatever fails, nothing must stay that nobody can close any more
  Guarded([&] { view->OnDestroy(); });
  // ViewObject is emptied before the object goes, since other methods read an empty one as closed.
  if (Ref<SceneObject> object = std::exchange(view->ViewObject, nullptr)) object->Destroy();
  RaiseEvent("DestroyPanel", name);
}

// The last shown goes first, and before it those that are on their way and would show afterwards.
bool GUIManager::DestroyChosen(const Choice& chosen, bool byObject) {
  bool any = false;
  auto destroyIfChosen = [&](const std::string& name, const PanelData* row, const IView* view) {
    if (!chosen(name, row, view)) return;
    any = true;
    DestroyView(name);
  };
  std::vector<std::string> opening;
  // The names are copied because DestroyView erases from mOpening.
  for (const auto& [name, request] : mOpening) opening.push_back(name);
  for (const std::string& name : opening) destroyIfChosen(name, UIPanelData::GetUIPanel(name), Created(name));
  for (size_t i = mShowingView.size(); i-- > 0;) {
    // Destroying one panel may take others along: if five show and the first step removes three,
    // indexes 3 and 2 are passed over and index 1 is next.
    const IView* view = i < mShowingView.size() ? mShowingView[i].Get() : nullptr;
    if (!view) continue;
    destroyIfChosen(byObject ? view->GetSceneObject().Name() : view->ViewName, view->mUIConf.Get(), view);
  }
  return any;
}

void GUIManager::DestroyAllOpenView() {
  PATCHABLE(this);
  // The map is copied because DestroyView erases from it.
  for (const auto& [name, view] : tsl::ordered_map(mViewNameDic)) DestroyView(name);
}

void GUIManager::DestroyAllView() {
  PATCHABLE(this);
  DestroyChosen([](auto& name, auto* row, auto*) {
    return row && name != "LoadingPanel" && name != "ItemPromptPanel";
  });
}

void GUIManager::DestoryArenaView() {
  PATCHABLE(this);
  DestroyChosen([](auto&, auto* row, auto*) { return row && row->ScreeningDestruction != 1; });
}

void GUIManager::DestoryKillStarView() {
  PATCHABLE(this);
  DestroyChosen([](auto&, auto* row, auto*) { return row && row->layer == GLD_POPUP; });
}

void GUIManager::DestoryAllPopup() {
  PATCHABLE(this);
  // A built panel counts by its present depth and a loading one by its row; DestoryKillStarView
  // goes by the row's layer in both cases.
  DestroyChosen([](auto&, auto* row, auto* view) {
    return row && (view ? view->ViewDepth() : row->layer) == GLD_POPUP;
  });
}

void GUIManager::DestroyViewWhenSwitchScene() {
  PATCHABLE(this);
  DestroyChosen([](auto&, auto* row, auto*) { return row && row->closeWhenSwitchScene; });
}

void GUIManager::DestroyViewWhenDisConnect() {
  PATCHABLE(this);
  DestroyChosen([](auto&, auto* row, auto*) { return row && row->DisConnectClose; });
}

void GUIManager::CloseCanDestroyPanel() {
  PATCHABLE(this);
  DestroyChosen(ClosesForCutscene, true);
}

void GUIManager::ResetView() {
  PATCHABLE(this);
  DestroyChosen([](auto& name, auto* row, auto* view) {
    if (!ClosesForCutscene(name, row, view)) return false;
    // This runs just before the panel is destroyed. For a panel named X it removes the scripts
    // "XCtrl" and "X".
    if (LuaManager* scripts = LuaManager::Instance.Get()) {
      scripts->Lua()->CollectGarbage();
      scripts->Remove(name + "Ctrl");
      scripts->Remove(name);
    }
    return true;
  });
}

// A pop-up or question is answered alone, and so is a window that the topmost panel has opened within itself.
// Otherwise the whole way back to the main screen is one step.
bool GUIManager::DestroyEscCloseView() {
  PATCHABLE(this);
  for (const auto& [name, request] : mOpening) {
    const PanelData* row = UIPanelData::GetUIPanel(name);
    if (!row || row->EscClose != 1 || row->layer == GLD_FIXED) continue;
    DestroyView(name);
    // DestroyView has erased the entry that the loop stands on, so the loop can't go on.
    return true;
  }
  IView* topmost = nullptr;
  for (const Ref<IView>& view : mShowingView)
    if (view && view->InShow() && view->EscClose && (!topmost || view->SortOrder() > topmost->SortOrder()))
      topmost = view.Get();
  // A window closed inside the panel uses up the key press, and the panel stays.
  if (auto* panel = dynamic_cast<EscapeHandler*>(topmost); panel && panel->CloseOwnWindow()) return true;
  if (topmost && topmost->ViewDepth() != GLD_FIXED) {
    DestroyView(topmost->ViewName);
    return true;
  }
  // Reached when no closable panel in show lies above the fixed layer: the listed panels that
  // Escape may close go together, and a false result lets OnUpdate quit the game.
  return DestroyChosen(
      [](auto&, auto* row, auto* view) { return view ? view->EscClose : row && row->EscClose == 1; });
}

}  // namespace game
