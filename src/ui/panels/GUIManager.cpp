/*
 * Keeps track of the panels that exist and of those that are showing, and drives the latter each
 * frame. Lookups go by name through mViewNameDic, while OnUpdate runs over mShowingView, so a
 * panel can exist without being updated. Closing and layering work on the same two containers and
 * call the methods here to add or remove entries. SetParent has to run before the canvases and
 * their nodes can be used.
 */
#include "ui/panels/GUIManager.h"

#include "app/start/GameInstance.h"
#include "engine/core/Lists.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "session/hubs/Guarded.h"
#include "ui/panels/IView.h"

namespace game {

void GUIManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

Ref<Transform> GUIManager::Parent() const {
  PATCHABLE(this);
  return mParent;
}

void GUIManager::SetParent(const Ref<Transform>& root) {
  PATCHABLE(this, root);
  mParent = Widgets::At<Transform>(root.Get(), "CanvasUI");
  mUICanvas = Widgets::At<Canvas>(root.Get(), "CanvasUI");
  mExtendEffectParent = Widgets::At<Transform>(root.Get(), "CanvasExtend/ExtendEffect");
  ExtendCanvas = Widgets::At<Canvas>(root.Get(), "CanvasExtend");
  ExtendRectTransform = Widgets::At<RectTransform>(root.Get(), "CanvasExtend");
}

Ref<Transform> GUIManager::ExtendEffectParent() const {
  PATCHABLE(this);
  return mExtendEffectParent;
}

void GUIManager::ClearExtendEffect() {
  PATCHABLE(this);
  if (!mExtendEffectParent) return;
  for (int i = 0; i < mExtendEffectParent->ChildCount(); ++i)
    mExtendEffectParent->Child(i).GetSceneObject().Destroy();
}

void GUIManager::OnUpdate() {
  PATCHABLE(this);
  for (size_t i = 0; i < mShowingView.size(); ++i) {  // a panel's update may change the list
    IView* view = mShowingView[i].Get();
    if (view && view->InShow() && view->GetSceneObject().IsSelfActive()) Guarded([&] { view->OnUpdate(); });
  }
  // DestroyEscCloseView closes what it can and reports it, so the game quits when Escape finds
  // nothing to close.
  if (Keyboard::WentDown(KeyCode::Escape) && !DestroyEscCloseView()) GameInstance::QuitGame();
}

void GUIManager::ResumeEvent() {
  PATCHABLE(this);
  // The loop walks a copy, as a panel's OnResume may open or destroy panels and so change the map.
  for (const auto& [name, view] : tsl::ordered_map(mViewNameDic))
    if (view) view->OnResume();
}

bool GUIManager::HasView(const std::string& uiName) const {
  PATCHABLE(this, uiName);
  return Created(uiName);
}

IView* GUIManager::GetView(const std::string& uiName) const {
  PATCHABLE(this, uiName);
  return Created(uiName);
}

IView* GUIManager::Created(const std::string& uiName) const {
  auto found = mViewNameDic.find(uiName);
  return found == mViewNameDic.end() ? nullptr : found->second.Get();
}

bool GUIManager::InShow(const std::string& uiName) const {
  PATCHABLE(this, uiName);
  IView* view = Created(uiName);
  // HideViewPosition leaves a panel in the list but clears its own flag, so both are asked.
  return view && Contains(mShowingView, Ref(view)) && view->InShow();
}

int GUIManager::GetViewSortOrder(const std::string& viewName) const {
  PATCHABLE(this, viewName);
  IView* view = Created(viewName);
  return view ? view->SortOrder() : -1;
}

const std::vector<Ref<IView>>& GUIManager::ShowingView() const {
  PATCHABLE(this);
  return mShowingView;
}
std::string GUIManager::topUIName() const {
  PATCHABLE(this);
  return mTopUIName;
}

void GUIManager::AddToShowing(IView* view) {
  PATCHABLE(this, view);
  if (view) AddOnce(mShowingView, Ref(view));
}

void GUIManager::RemoveFormShowing(IView* view) {
  PATCHABLE(this, view);
  // Entries whose panel is gone are dropped on the same pass.
  std::erase_if(mShowingView, [&](const Ref<IView>& showing) { return !showing || showing.Get() == view; });
}

void GUIManager::RemoveViewCache(IView* view) {
  PATCHABLE(this, view);
  if (!view) return;
  // The name is freed just when it still leads to this panel; another one under the same name
  // keeps its entry.
  if (Created(view->ViewName) == view) mViewNameDic.erase(view->ViewName);
  // Taking it off the lists of moved-away panels too keeps the ShowAll operations from bringing a
  // destroyed panel back.
  for (Views* views : {&mShowingView, &mLastPopupShows, &mLastExceptTopShows, &mLastAllShows})
    std::erase(*views, Ref(view));
}

void GUIManager::SetUIBGVisible(bool value) {
  PATCHABLE(this, value);
}
void GUIManager::SetInputAnchorPosition(RectTransform* rect) {
  PATCHABLE(this, rect);
}
void GUIManager::ShowTargetUI(bool show, const Value& p) {
  PATCHABLE(this, show, p);
}
void GUIManager::ShowPanelAnimation(IView* view) {
  PATCHABLE(this, view);
}
void GUIManager::HideAllView() {
  PATCHABLE(this);
}

}  // namespace game
