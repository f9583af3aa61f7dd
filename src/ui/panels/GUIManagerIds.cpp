// The operations that take a panel's id. One without a row is a panel that doesn't exist.

#include "ui/panels/GUIManager.h"
#include "ui/panels/UIPanelData.h"

namespace game {

// The four queries pass the result on untested, so for an id without a row the lookup by name
// answers as for an unknown panel: false, null or -1.
static Nullable<std::string> NameOf(uint16_t uiID) {
  return UIPanelData::GetUIPanelName(uiID);
}

bool GUIManager::HasView(uint16_t uiID) const {
  PATCHABLE(this, uiID);
  return HasView(NameOf(uiID));
}

IView* GUIManager::GetView(uint16_t uiID) const {
  PATCHABLE(this, uiID);
  return GetView(NameOf(uiID));
}

bool GUIManager::InShow(uint16_t uiID) const {
  PATCHABLE(this, uiID);
  return InShow(NameOf(uiID));
}

int GUIManager::GetViewSortOrder(uint16_t uiID) const {
  PATCHABLE(this, uiID);
  return GetViewSortOrder(NameOf(uiID));
}

void GUIManager::CreateView(uint16_t uiID, bool flag) {
  PATCHABLE(this, uiID, flag);
  // Operations that change something stop here when the id has no row, so no load is started under
  // an absent name.
  if (auto name = UIPanelData::GetUIPanelName(uiID)) CreateView(*name, flag);
}

void GUIManager::ShowView(uint16_t uiID) {
  PATCHABLE(this, uiID);
  if (auto name = UIPanelData::GetUIPanelName(uiID)) ShowView(*name);
}

void GUIManager::AddDelayShowView(uint16_t uiID) {
  PATCHABLE(this, uiID);
  // The id is resolved now, because the waiting list holds names.
  if (auto name = UIPanelData::GetUIPanelName(uiID)) AddDelayShowView(*name);
}

void GUIManager::HideView(uint16_t uiID) {
  PATCHABLE(this, uiID);
  if (auto name = UIPanelData::GetUIPanelName(uiID)) HideView(*name);
}

void GUIManager::AddDelayHideView(uint16_t uiID) {
  PATCHABLE(this, uiID);
  // HideDelayViews looks the name up later, so the panel need not exist yet.
  if (auto name = UIPanelData::GetUIPanelName(uiID)) AddDelayHideView(*name);
}

void GUIManager::DestroyView(uint16_t uiID) {
  PATCHABLE(this, uiID);
  if (auto name = UIPanelData::GetUIPanelName(uiID)) DestroyView(*name);
}

void GUIManager::SetViewPosition(uint16_t uiID, bool hide) {
  PATCHABLE(this, uiID, hide);
  // This moves the panel and raises no event; HideViewPosition and ShowViewPosition also raise
  // events and change its flag.
  if (auto name = UIPanelData::GetUIPanelName(uiID)) SetViewPosition(*name, hide);
}

void GUIManager::SetViewState(uint16_t uiID, bool val) {
  PATCHABLE(this, uiID, val);
  if (auto name = UIPanelData::GetUIPanelName(uiID)) SetViewState(*name, val);
}

void GUIManager::HidePopupPanelExecptSpecify(uint16_t uiID) {
  PATCHABLE(this, uiID);
  // The test matters here: a name that fits no panel would make the operation by name move all
  // showing pop-ups away.
  if (auto name = UIPanelData::GetUIPanelName(uiID)) HidePopupPanelExecptSpecify(*name);
}

void GUIManager::HideViewPosition(uint16_t uiID) {
  PATCHABLE(this, uiID);
  if (auto name = UIPanelData::GetUIPanelName(uiID)) HideViewPosition(*name);
}

void GUIManager::ShowViewPosition(uint16_t uiID, bool flag) {
  PATCHABLE(this, uiID, flag);
  // Even with a row the call can end in DestroyView, when the panel's function is switched off.
  if (auto name = UIPanelData::GetUIPanelName(uiID)) ShowViewPosition(*name, flag);
}

void GUIManager::CheckGetMethod(uint16_t uiID) {
  PATCHABLE(this, uiID);
  // Without a row nothing is compared with the jump's target, so the panels left for it stay away.
  if (auto name = UIPanelData::GetUIPanelName(uiID)) CheckGetMethod(*name);
}

void GUIManager::GetMehtodHideViewPosition(uint16_t uiID) {
  PATCHABLE(this, uiID);
  if (auto name = UIPanelData::GetUIPanelName(uiID)) GetMehtodHideViewPosition(*name);
}

void GUIManager::GetMehtodShowViewPosition(uint16_t uiID) {
  PATCHABLE(this, uiID);
  if (auto name = UIPanelData::GetUIPanelName(uiID)) GetMehtodShowViewPosition(*name);
}

}  // namespace game
