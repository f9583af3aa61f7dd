// Which panel lies over which, and moving panels out of view and back.

#include "app/events/RaiseEvent.h"
#include "app/settings/GlobalData.h"
#include "config/game/UnLockData.h"
#include "config/texts/TextData.h"
#include "engine/core/Lists.h"
#include "engine/core/MergeSort.h"
#include "engine/core/text/Text.h"
#include "engine/ui/RectTransform.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/SortingOrders.h"

namespace game {

namespace {

// GlobalData keeps the names of the panels left for a jump under this key, separated by commas.
constexpr const char* kPanelsLeftForItemSource = "ItemGetMethodPanel";

// Moves the chosen showing panels away, the last shown first, and lists them. Scripts may change either list
// meanwhile.
void MoveAway(GUIManager& panels, std::vector<Ref<IView>>& moved,
              const std::function<bool(const IView&)>& chosen) {
  moved.clear();
  const std::vector<Ref<IView>>& showing = panels.mShowingView;
  for (size_t i = showing.size(); i-- > 0;) {
    if (i >= showing.size() || !showing[i] || !chosen(*showing[i])) continue;
    // Held separately, since events raised by the move may put another panel at this index.
    Ref<IView> view = showing[i];
    panels.SetViewVisible(view.Get(), false);
    moved.push_back(view);
  }
}

void BringBack(GUIManager& panels, std::vector<Ref<IView>>& moved) {
  // The list runs from the last shown to the first, so panels return in that order; those
  // destroyed meanwhile are skipped.
  for (size_t i = 0; i < moved.size(); ++i)
    if (moved[i] && moved[i]->ViewRectTransform) panels.SetViewVisible(moved[i].Get(), true);
  moved.clear();
}

}  // namespace

void GUIManager::ChangeViewDepth(IView* view) {
  PATCHABLE(this, view);
  mSortView = mPopView = mTopView = {};
  for (const Ref<IView>& showing : Views(mShowingView)) {  // a copy: a script may answer, and change it
    if (!showing) continue;
    if (showing->ViewDepth() == GLD_FIXED) mSortView.push_back(showing);
    if (showing->ViewDepth() == GLD_POPUP) mPopView.push_back(showing);
    if (showing->ViewDepth() == GLD_TOP) mTopView.push_back(showing);
  }
  auto compare = [this](const Ref<IView>& a, const Ref<IView>& b) { return CompareIndex(*a, *b); };
  // Pop-ups aren't sorted: they keep the order in which they were shown, so the latest lies on
  // top.
  MergeSort(mSortView, compare);
  MergeSort(mTopView, compare);

  // The layers are stacked in one run: with two fixed panels, one pop-up and one top panel, the
  // bands start at 4000, 5000, 6000 and 7000.
  int order = defaultSortIndex;
  for (const Views& layer :
       {mSortView, mPopView, mTopView}) {  // copies: a panel that is told may open another
    for (const Ref<IView>& showing : layer) {
      if (showing) showing->SetSortOrder(order);
      // An entry that has become empty still uses up its band.
      order += kOrdersOfPanel;
    }
  }
  // Top panels don't count here, and with both other layers empty the former name stays.
  const Views& highest = mPopView.empty() ? mSortView : mPopView;
  if (!highest.empty() && highest.back()) mTopUIName = highest.back()->ViewName;
}

int GUIManager::CompareIndex(IView& a, IView& b) const {
  PATCHABLE(this, a, b);
  // Gives the sign of the difference: indexes 3 and 5 give 0 - 1 = -1, so a lies below b; equal
  // ones give 0.
  return (a.ViewIndex() > b.ViewIndex()) - (a.ViewIndex() < b.ViewIndex());
}

void GUIManager::SetViewVisible(IView* view, bool showFlag) {
  PATCHABLE(this, view, showFlag);
  if (!view) return;
  // A panel with Fixed 1 isn't moved. Hiding it asks for a cleared screen without a name, which
  // records no request, and showing it asks for the restore.
  if (view->Fixed != 1) {
    view->ViewRectTransform->SetLocalPosition(showFlag ? orignPos : hidePos);
  } else if (showFlag) {
    RaiseEvent("RestoreScreenPanel", view->ViewName);
  } else {
    RaiseEvent("ClearScreenPanel");
  }
  RaiseEvent(showFlag ? "Show_Panel" : "Hide_Panel", view->ViewName);
}

void GUIManager::SetViewPosition(const std::string& viewName, bool hide) {
  PATCHABLE(this, viewName, hide);
  // Unlike SetViewVisible this moves panels with Fixed 1 as well and raises no event.
  if (IView* view = Created(viewName)) view->ViewRectTransform->SetLocalPosition(hide ? hidePos : orignPos);
}

void GUIManager::SetViewState(const std::string& uiName, bool val) {
  PATCHABLE(this, uiName, val);
  SetViewVisible(Created(uiName), true);
}

void GUIManager::HideAllPopup() {
  PATCHABLE(this);
  MoveAway(*this, mLastPopupShows, [](const IView& view) { return view.ViewDepth() == GLD_POPUP; });
}

void GUIManager::HidePopupPanelExecptSpecify(const std::string& uiName) {
  PATCHABLE(this, uiName);
  MoveAway(*this, mLastPopupShows,
           [&](const IView& view) { return view.ViewDepth() == GLD_POPUP && view.ViewName != uiName; });
}

void GUIManager::HideAllExpectTop() {
  PATCHABLE(this);
  // Panels already hidden by HideViewPosition aren't in show and stay off the list, so
  // ShowAllExpectTop won't bring them back.
  MoveAway(*this, mLastExceptTopShows,
           [](const IView& view) { return view.ViewDepth() <= GLD_POPUP && view.InShow(); });
}

void GUIManager::ShowAllPopup() {
  PATCHABLE(this);
  BringBack(*this, mLastPopupShows);
}
void GUIManager::ShowAllPopupPanel() {
  PATCHABLE(this);
  BringBack(*this, mLastPopupShows);
}
void GUIManager::ShowAllExpectTop() {
  PATCHABLE(this);
  BringBack(*this, mLastExceptTopShows);
}
void GUIManager::ShowAllView() {
  PATCHABLE(this);
  BringBack(*this, mLastAllShows);
}

void GUIManager::HideViewPosition(const std::string& uiName) {
  PATCHABLE(this, uiName);
  // This precedes the tests, so panels left by a jump return even if its target is already hidden.
  CheckGetMethod(uiName);
  IView* view = Created(uiName);
  // A second call ends here, so OnPosHide and the events come once per hiding.
  if (!view || !view->InShow()) return;
  view->SetInShow(false);
  SetViewVisible(view, false);
  view->OnPosHide();
  if (view->ShowClear == 1) RaiseEvent("RestoreScreenPanel", uiName);
  RaiseEvent("CheckLimitGiftWhenClosePanel", view->ViewName);
}

void GUIManager::ShowViewPosition(const std::string& uiName, bool flag) {
  PATCHABLE(this, uiName, flag);
  IView* view = Created(uiName);
  if (!view) return;
  // A function that is switched off turns the request to show into a tip and the panel's
  // destruction.
  if (!UnLockData::GetFunctionSwitch(uiName)) {
    ShowTip(TextData::GetText("UI_FunctionSwitch_01"));
    return DestroyView(uiName);
  }
  // Lets through a panel that HideViewPosition has hidden; one hidden by HideView has left the
  // list and needs ShowView.
  if (view->InShow() || !Contains(mShowingView, Ref(view))) return;
  view->SetInShow(true);
  SetViewVisible(view, true);
  view->OnPosShow();
  if (!view->ViewObject) return;  // it has closed itself
  if (flag) ShowPanelAnimation(view);
  AddToShowing(view);
  ChangeViewDepth(view);
  if (view->ShowClear == 1) RaiseEvent("ClearScreenPanel", uiName);
}

void GUIManager::CheckGetMethod(const std::string& uiName) {
  PATCHABLE(this, uiName);
  if (GlobalData::GetItemGetMethodOpenPanel() != uiName) return;
  std::optional<std::string> left = GlobalData::GetUIAssociated(kPanelsLeftForItemSource);
  if (!left) return;
  // For "A,B" first A and then B returns.
  for (std::string_view name : Split(*left, ',')) GetMehtodShowViewPosition(std::string(name));
  // With the list removed, closing the same target again brings nothing back.
  GlobalData::SetUIAssociated(kPanelsLeftForItemSource, kAbsentText);
}

void GUIManager::GetMehtodHideViewPosition(const std::string& uiName) {
  PATCHABLE(this, uiName);
  IView* view = Created(uiName);
  if (!view) return;
  // Unlike HideViewPosition this leaves the panel's flag alone, so a panel in show keeps being
  // updated while it is away.
  SetViewVisible(view, false);
  if (view->ShowClear == 1) RaiseEvent("RestoreScreenPanel", uiName);
}

void GUIManager::GetMehtodShowViewPosition(const std::string& uiName) {
  PATCHABLE(this, uiName);
  IView* view = Created(uiName);
  if (!view) return;
  SetViewVisible(view, true);
  // The panel may have left the list meanwhile, so it is listed again before the bands are dealt
  // out.
  AddToShowing(view);
  ChangeViewDepth(view);
  if (view->ShowClear == 1) RaiseEvent("ClearScreenPanel", uiName);
}

}  // namespace game
