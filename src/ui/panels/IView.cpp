/*
 * Keeps the state of one panel and turns the manager's life calls into calls of its Lua script's
 * functions. SetPanelConfig takes over the table row first, OnPreView then binds the script, and
 * the later calls reach it through delegates until OnDestroy drops them. Most delegates are called
 * without a check, so a panel without a script relies on an unbound one doing nothing. The data
 * that panels read on opening lies in one static map shared by all views, under the panels' names.
 */
#include "ui/panels/IView.h"

#include "app/events/RaiseEvent.h"
#include "app/scripting/LuaManager.h"
#include "audio/ui/UGUIPlayBGM.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Canvas.h"
#include "ui/panels/UIPanelData.h"

namespace game {

IView::IView() = default;

void IView::SetPanelConfig(PanelData* data) {
  PATCHABLE(this, data);
  mUIConf = data;
  // Without a row the defaults stay: popup depth, not unique, and -1 for both index and order.
  if (!data) return;
  ViewPopEnum = GUIPopEnum(data->popType);
  SetUnique(data->unique);
  SetViewDepth(GUILayerDepth(data->layer));
  SetViewIndex(data->index);
  SetViewOrder(data->order);
  ShowClear = data->ShowClear;
  HideRestore = data->HideRestore;
  ClosePanelWhenCG = data->cgClose;
  EscClose = data->EscClose == 1;
  Fixed = data->Fixed;
  // Any value but 0 brings a script, whereas AddPanelClass adds the plain IView only for 1. A row
  // with 2 therefore gets a class of its own and a script.
  mUseLua = data->useLua != 0;
}

uint16_t IView::PanelId() const {
  PATCHABLE(this);
  return mUIConf->ID;
}
Ref<Canvas> IView::SelfCanvas() const {
  PATCHABLE(this);
  return mSelfCanvas;
}
void IView::SetSelfCanvas(const Ref<Canvas>& value) {
  PATCHABLE(this, value);
  mSelfCanvas = value;
}
GUILayerDepth IView::ViewDepth() const {
  PATCHABLE(this);
  return mViewDepth;
}
void IView::SetViewDepth(GUILayerDepth value) {
  PATCHABLE(this, value);
  mViewDepth = value;
}
bool IView::Unique() const {
  PATCHABLE(this);
  return mUnique;
}
void IView::SetUnique(bool value) {
  PATCHABLE(this, value);
  mUnique = value;
}
int IView::ViewIndex() const {
  PATCHABLE(this);
  return mViewIndex;
}
void IView::SetViewIndex(int value) {
  PATCHABLE(this, value);
  mViewIndex = value;
}
int IView::ViewOrder() const {
  PATCHABLE(this);
  return mViewOrder;
}
void IView::SetViewOrder(int value) {
  PATCHABLE(this, value);
  mViewOrder = value;
}
bool IView::InShow() const {
  PATCHABLE(this);
  return mInShow;
}
void IView::SetInShow(bool value) {
  PATCHABLE(this, value);
  mInShow = value;
}
int IView::SortOrder() const {
  PATCHABLE(this);
  return mSortOrder;
}

// The order is kept even without a canvas. On a first opening the manager sets it before
// OnPreView, so the script's sortorder function isn't bound yet and misses that call.
void IView::SetSortOrder(int value) {
  PATCHABLE(this, value);
  mSortOrder = value;
  if (!mSelfCanvas) return;
  mSelfCanvas->sortingOrder = value;
  OnSortOrder();
}

void IView::SetViewPopEnum(GUIPopEnum en, float duration) {
  PATCHABLE(this, en, duration);
  ViewPopEnum = en;
  ViewPopDuation = duration;
}

GUIPopEnum IView::GetViewPopEnum() const {
  PATCHABLE(this);
  return ViewPopEnum;
}
float IView::GetViewPopDuration() const {
  PATCHABLE(this);
  return ViewPopDuation;
}

void IView::SetUIData(const std::string& uiName, const Value& data) {
  PATCHABLE(uiName, data);
  mUIData[uiName] = data;
}

// An ID without a panel name is ignored, so nothing is stored.
void IView::SetUIData(uint16_t uiID, const Value& data) {
  PATCHABLE(uiID, data);
  if (auto name = UIPanelData::GetUIPanelName(uiID)) SetUIData(*name, data);
}

// A name without data gives an empty Value, which can't be told from an empty Value that was
// stored.
Value IView::GetUIData(const std::string& uiName) {
  PATCHABLE(uiName);
  auto found = mUIData.find(uiName);
  return found == mUIData.end() ? Value() : found->second;
}

Value IView::GetUIData(uint16_t uiID) {
  PATCHABLE(uiID);
  auto name = UIPanelData::GetUIPanelName(uiID);
  return name ? GetUIData(*name) : Value();
}

void IView::ClearUIData(const std::string& uiName) {
  PATCHABLE(uiName);
  if (!uiName.empty()) mUIData.erase(uiName);
}

void IView::ClearUIData(uint16_t uiID) {
  PATCHABLE(uiID);
  if (auto name = UIPanelData::GetUIPanelName(uiID)) ClearUIData(*name);
}

// The key is the object's name, which the manager has made equal to ViewName.
Value IView::ViewData() const {
  PATCHABLE(this);
  return GetUIData(GetSceneObject().Name());
}
Value IView::mViewData() const {
  PATCHABLE(this);
  return GetUIData(GetSceneObject().Name());
}

void IView::OnPreView() {
  PATCHABLE(this);
  if (!mUseLua) return;
  // On a first opening nothing is bound yet, so this matters only when the panel starts anew.
  mLuaDestroy();  // the script of an earlier start, whose listeners would stay beside the new ones
  mController.Bind(*this, ScriptController::Self::BeforeChunk, mScript);
}

void IView::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  mLuaStart();
  // The start function always comes first. Arguments {p, 5} then also call startint with 5, while
  // {p, "5"}, or a number too large for an int such as 3000000000, don't. The manager's ShowUIView
  // passes one argument, so it never leads to startint.
  if (args.size() >= 2 && args[1].GetKind() == Value::Kind::Int && std::in_range<int>(args[1].AsInt()))
    mLuaStartInt(args[1].As<int>());
}

void IView::RegisterEvent() {
  PATCHABLE(this);
}
void IView::UnRegisterEvent() {
  PATCHABLE(this);
}

void IView::OnShow() {
  PATCHABLE(this);
  RaiseEvent("StorageCurrActivity", ViewName + ":Show");
  if (auto* music = GetSceneObject().Get<UGUIPlayBGM>()) music->PlayBGM();
  // The event and the music above come with every call, but the script's onshow only when the
  // panel changes from hidden to shown.
  if (InShow()) return;
  SetInShow(true);
  if (!mLuaShow) return;
  // Lets OnUpdate through to the script. It is cleared before the call, so updates run even if
  // onshow fails.
  mOnceShow = false;
  mLuaShow();
}

// Runs the script's onshow after two frame ends. Unlike OnShow it neither tests nor sets InShow.
Routine IView::DelayShowLuaView() {
  PATCHABLE_ROUTINE(this);
  co_await EndOfFrame();
  co_await EndOfFrame();
  mOnceShow = false;
  mLuaShow();
}

void IView::OnUpdate() {
  PATCHABLE(this);
  // Holds updates back only until the first onshow; OnHide doesn't set the flag again.
  if (!mOnceShow) mLuaUpdate();
}

void IView::OnSortOrder() {
  PATCHABLE(this);
  mLuaSortOrder();
}
void IView::OnPosShow() {
  PATCHABLE(this);
  mLuaPosShow();
}
void IView::OnPosHide() {
  PATCHABLE(this);
  mLuaPosHide();
}
void IView::OnResume() {
  PATCHABLE(this);
  mLuaResume();
}

void IView::OnHide() {
  PATCHABLE(this);
  if (auto* music = GetSceneObject().Get<UGUIPlayBGM>()) music->StopBGM();
  RaiseEvent("StorageCurrActivity", ViewName + ":Destroy");
  // Set before the script's onhide, which thus sees the panel as hidden, and needed for the next
  // OnShow to call onshow again.
  SetInShow(false);
  mLuaHide();
}

void IView::OnDestroy() {
  PATCHABLE(this);
  if (auto* music = GetSceneObject().Get<UGUIPlayBGM>()) music->StopBGM();
  mLuaDestroy();
  mSubscriptions.Clear();
  // Must follow the script's ondestroy, which needs its binding. With the functions dropped, the
  // second OnDestroy doesn't run ondestroy again.
  mController.DropFunctions();
  mScript = nullptr;
  // Runs after the script's table has been let go, so that it can be collected too. The manager
  // may already be gone when the object ends.
  if (LuaManager::Instance) LuaManager::Instance->Lua()->CollectGarbage();
}

void IView::OnDestroyed() {
  PATCHABLE(this);
  OnDestroy();
}

}  // namespace game
