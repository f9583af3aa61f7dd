// Panels that want the screen to themselves.

#include "app/events/RaiseEvent.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/scene/Routine.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Graphic.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"

namespace game {

// CallByName finds the operation by this text, so it must stay equal to the method's name.
static constexpr const char* kDelayedClear = "DelayInvoke";

void GUIManager::AddAnimationEvent() {
  PATCHABLE(this);
  mScreenEvents.Event("ClearScreenPanel", {this, &GUIManager::OnClearScreenPanel});
  mScreenEvents.Event("RestoreScreenPanel", {this, &GUIManager::OnRestoreScreenPanel});
}

void GUIManager::AnimationClear() {
  PATCHABLE(this);
  mScreenEvents.Clear();
  // The requests are dropped without raising "UniqueRestoreScreen".
  HideViewMap.clear();
}

void GUIManager::ResetAnimation() {
  PATCHABLE(this);
  // Unsubscribing first keeps a repeated reset from having each event handled twice.
  AnimationClear();
  AddAnimationEvent();
}

void GUIManager::OnClearScreenPanel(const Value& obj) {
  PATCHABLE(this, obj);
  // While the panel of an earlier request exists, a new one is just noted: if A holds the screen
  // and B asks, the map gets both and no second event goes out.
  if (HasOpenView()) return CheckAddPanelAnima(obj);
  // A request without a name clears the screen but leaves no entry to withdraw.
  if (obj) HideViewMap[obj.ToText()] = true;
  RaiseEvent("UniqueClearScreen");
}

void GUIManager::CheckAddPanelAnima(const Value& arg) {
  PATCHABLE(this, arg);
  if (arg) HideViewMap.try_emplace(arg.ToText(), true);
}

void GUIManager::OnRestoreScreenPanel(const Value& obj) {
  PATCHABLE(this, obj);
  // A clear that is still scheduled would otherwise take the main screen away again after this
  // restore.
  CancelDelayClearScreenPanel();
  // Requests of panels that no longer exist would keep the map from becoming empty.
  RemoveCloseViews();
  if (obj) {
    HideViewMap.erase(obj.ToText());
  } else {
    HideViewMap.clear();
  }
  if (HideViewMap.empty()) RaiseEvent("UniqueRestoreScreen");
}

bool GUIManager::HasOpenView() const {
  PATCHABLE(this);
  return std::ranges::any_of(HideViewMap, [this](const auto& request) { return Created(request.first); });
}

void GUIManager::RemoveCloseViews() {
  PATCHABLE(this);
  std::erase_if(HideViewMap, [this](const auto& request) { return !Created(request.first); });
}

bool GUIManager::IsHaveShowClearPanel() const {
  PATCHABLE(this);
  return std::ranges::any_of(Views(mShowingView), [](const Ref<IView>& view) {
    // The talk dialog counts by its object's name, even while it isn't in show.
    return view &&
           ((view->InShow() && view->ShowClear == 1) || view->GetSceneObject().Name() == "TalkDialogPanel");
  });
}

bool GUIManager::IsSceneCovered() const {
  PATCHABLE(this);
  return std::ranges::any_of(mShowingView, [this](const Ref<IView>& view) {
    // A panel that was merely moved away can still be in show, so its place counts too: at
    // hidePos, z 9999, it covers nothing.
    if (!view || !view->InShow() || view->ViewRectTransform->LocalPosition().z >= hidePos.z) return false;
    const Graphic* shade = view->ViewRectTransform->roles.graphic;
    return view->ShowClear == 1 || (shade && shade->takesPointer);
  });
}

void GUIManager::DelayInvoke() {
  PATCHABLE(this);
  // With two calls pending, the first ends here and the last one raises the event.
  if (IsInvoking(kDelayedClear)) return;
  RaiseEvent("ClearScreenPanel", ToValue(mTempViewName));
  CancelInvoke(kDelayedClear);
}

void GUIManager::CancelDelayClearScreenPanel() {
  PATCHABLE(this);
  CancelInvoke(kDelayedClear);
}

void GUIManager::Invoke(const std::string& methodName, float time) {
  PATCHABLE(this, methodName, time);
  Own<ScheduledCall> call = mScheduled.emplace_back(Make<ScheduledCall>());
  call->operation = methodName;
  Start(CallLater(call, time));
}

Routine GUIManager::CallLater(Ref<ScheduledCall> call, float seconds) {
  co_await Seconds(seconds);
  // The list owns the call; CancelInvoke drops it there, which empties this reference.
  if (!call) co_return;
  std::string operation = call->operation;
  // The entry must go before the operation runs, since DelayInvoke does nothing while a call of
  // its name is listed.
  std::erase(mScheduled, Own<ScheduledCall>(call.Get()));
  CallByName(*this, operation);
}

bool GUIManager::IsInvoking(const std::string& methodName) const {
  PATCHABLE(this, methodName);
  return std::ranges::any_of(mScheduled, [&](const auto& call) { return call->operation == methodName; });
}

void GUIManager::CancelInvoke(const std::string& methodName) {
  PATCHABLE(this, methodName);
  std::erase_if(mScheduled, [&](const auto& call) { return call->operation == methodName; });
}

}  // namespace game
