#include "features/store/UICapitalData.h"

namespace game {

void UICapitalData::Init() {
  PATCHABLE();
  if (uiDatarLoaded) return;
  LoadConfig("tabcapital", LoadUITabCapitalComplete);
  LoadConfig("uicapital", LoadUICapitalComplete);
  LoadConfig("capital", LoadCapitalComplete);
}

bool UICapitalData::UIDatarLoaded() {
  PATCHABLE();
  return uiDatarLoaded;
}

void UICapitalData::LoadUITabCapitalComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mTabCapitalDic.Merge(o, "Tabs/Tab", &TabCapitalData::ID);
}

void UICapitalData::LoadUICapitalComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  for (const TbXmlNode* node : file.ElementsAt("UICapital/UI"))
    mUICapitalDic.Store(node->GetStringValue("Name"), ReadRow<CapitalData>(*node));
}

void UICapitalData::LoadCapitalComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  mCapitalIdKey_Dic.clear();
  uiDatarLoaded = true;
  for (const TbXmlNode* node : file.ElementsAt("capitals/capital")) {
    Own<CapitalItem> row = ReadRow<CapitalItem>(*node);
    if (!mDayGetCapital.emplace(row->ID, node->GetLongValue("DailyGet")).second)
      throw Error("the currency {} stands twice", row->ID);
    mCapitalIdKey_Dic.Store(row->CapitalId, row);
  }
}

CapitalData* UICapitalData::GetUICapital(const std::string& uiName) {
  PATCHABLE(uiName);
  return uiName.empty() ? nullptr : mUICapitalDic.Find(uiName);
}

bool UICapitalData::ContainsCapital(const std::string& uiName) {
  PATCHABLE(uiName);
  return mUICapitalDic.contains(uiName);
}

TabPanelData* UICapitalData::FindTab(const std::string& uiName, int tabId) {
  CapitalData* panel = GetUICapital(uiName);
  return panel ? panel->tabcapitalIDs.Find(tabId) : nullptr;
}

int UICapitalData::GetDefaultTab(const std::string& uiName) {
  PATCHABLE(uiName);
  CapitalData* panel = GetUICapital(uiName);
  return panel ? panel->Default : 0;
}

bool UICapitalData::GetDefalutID(const std::string& uiName, int& tabId, int& tabCapitalId) {
  PATCHABLE(uiName, tabId, tabCapitalId);
  tabId = GetDefaultTab(uiName);
  tabCapitalId = GetCapitalID(uiName, tabId);
  return FindTab(uiName, tabId);
}

int UICapitalData::GetCapitalID(const std::string& uiName, int tabId) {
  PATCHABLE(uiName, tabId);
  TabPanelData* tab = FindTab(uiName, tabId);
  return tab ? tab->tabcapitalID : 0;
}

void UICapitalData::GetCaptalIDByTabID(const std::string& uiName, int tabId, std::string& type, int& linkId) {
  PATCHABLE(uiName, tabId, type, linkId);
  TabPanelData* tab = FindTab(uiName, tabId);
  TabCapitalData* capitals = tab ? GetTabData(tab->tabcapitalID) : nullptr;
  if (!capitals) return;
  type = capitals->type;
  linkId = capitals->ShoplinkId;
}

std::string UICapitalData::GetPaneHelpInfoOfUiString(const std::string& uiName, int tabId) {
  PATCHABLE(uiName, tabId);
  TabPanelData* tab = FindTab(uiName, tabId);
  return tab ? tab->panelHelpInfoOfUiString : "";
}

void UICapitalData::GetCapitalDataRef(const std::string& uiName, int tabId, std::string& panelName,
                                      std::string& helpInfo, std::string& functionalSpecifications) {
  PATCHABLE(uiName, tabId, panelName, helpInfo, functionalSpecifications);
  TabPanelData* tab = FindTab(uiName, tabId);
  if (!tab) return;
  panelName = tab->UIStringPanelName;
  helpInfo = tab->panelHelpInfoOfUiString;
  functionalSpecifications = tab->FunctionalSpecifications;
}

TabCapitalData* UICapitalData::GetTabData(int tabID) {
  PATCHABLE(tabID);
  return mTabCapitalDic.Find(tabID);
}

std::string UICapitalData::GetUICapitalType(int tabID) {
  PATCHABLE(tabID);
  return mTabCapitalDic.Get(tabID, &TabCapitalData::type);
}

int64_t UICapitalData::GetDailyGetCapital(int type) {
  PATCHABLE(type);
  auto found = mDayGetCapital.find(type);
  return found == mDayGetCapital.end() ? 0 : found->second;
}

CapitalItem* UICapitalData::GetCapitalItemById(int64_t id) {
  PATCHABLE(id);
  CapitalItem* item = mCapitalIdKey_Dic.Find(id);
  return item ? item : mCapitalIdKey_Dic.Find(0);
}

CapitalItem* UICapitalData::GetCapitalItemByType(int64_t type) {
  PATCHABLE(type);
  for (const auto& [id, row] : mCapitalIdKey_Dic)
    if (row->CapitalType == type) return row.Get();
  return mCapitalIdKey_Dic.Find(0);
}

}  // namespace game
