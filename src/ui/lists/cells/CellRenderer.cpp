/*
 * Connects a cell's life to the functions of its script. Creation binds the script, finds the
 * widgets and calls "start"; frames, enabling, disabling and selection are then passed on.
 * Destruction lets the script hear "ondestroy" before its functions are dropped.
 */
#include "ui/lists/cells/CellRenderer.h"

#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/lists/cells/ClickCounting.h"

namespace game {

void CellRenderer::RegLua() {
  PATCHABLE(this);
  if (!mUseLua) return;
  std::string name = GetSceneObject().Name();
  // Copies carry this suffix, which would spoil the script's name: "Row(Clone)" becomes "Row" and
  // so finds "RowCtrl".
  ReplaceAll(name, "(Clone)", "");
  GetSceneObject().SetName(std::move(name));
  mController.Bind(*this, ScriptController::Self::AfterChunk, mScript);
  SubClassReg();
}

void CellRenderer::UnRegLua() {
  PATCHABLE(this);
  mDestory();
  mStart = mUpdate = mDestory = nullptr;
  mSelect = nullptr;
  mGetWidth = mGetHeight = nullptr;
  SubClassUnReg();
  // Comes after SubClassUnReg, so an override can still reach the table.
  mScript = nullptr;
}

void CellRenderer::SubClassReg() {
  PATCHABLE(this);
}

void CellRenderer::SubClassUnReg() {
  PATCHABLE(this);
}

void CellRenderer::Initialize() {
  PATCHABLE(this);
  mRect = RectTransform::Of(&GetTransform());
  mWidgets.Find(GetTransform());
  mStart();
}

void CellRenderer::Release() {
  PATCHABLE(this);
  mDestory();
}

bool CellRenderer::Select() const {
  PATCHABLE(this);
  return mSelected;
}

void CellRenderer::SetSelect(bool value) {
  PATCHABLE(this, value);
  mSelected = value;
  mSelect(value);
}

float CellRenderer::Width() const {
  PATCHABLE(this);
  // A script's function wins over the rectangle, even if it returns 0.
  if (mGetWidth) return mGetWidth();
  return mRect ? mRect->SizeDelta().x : 0;
}

float CellRenderer::Height() const {
  PATCHABLE(this);
  if (mGetHeight) return mGetHeight();
  return mRect ? mRect->SizeDelta().y : 0;
}

RectTransform* CellRenderer::Rect() const {
  PATCHABLE(this);
  return mRect.Get();
}

Ref<Object> CellRenderer::GetChild(const std::string& typeName, const std::string& path) const {
  PATCHABLE(this, typeName, path);
  return path.empty() ? nullptr : Widgets::At(&GetTransform(), path, typeName);
}

void CellRenderer::OnCreated() {
  PATCHABLE(this);
  // Must come first, since Initialize calls the "start" function that is read here.
  RegLua();
  Initialize();
}

void CellRenderer::OnEnabled() {
  PATCHABLE(this);
  mEnable();
}

void CellRenderer::OnFrame() {
  PATCHABLE(this);
  mUpdate();
  // With the interval of 0.4, presses at 1.0 and 1.3 give a single report of 2, in the first frame
  // after 1.7.
  ReportClicks(mClickCount, mDownTime, mDownCount, mInterval);
}

void CellRenderer::OnDisabled() {
  PATCHABLE(this);
  mDisable();
}

void CellRenderer::OnDestroyed() {
  PATCHABLE(this);
  UnRegLua();
  // UnRegLua has already emptied mDestory, so the script isn't told a second time from here.
  Release();
  mRect = nullptr;
  mController.DropFunctions();  // a script that holds on to the cell must not be kept by it in turn
}

void CellRenderer::CountPress() {
  mDownTime = Time::Game();
  ++mDownCount;
}

}  // namespace game
