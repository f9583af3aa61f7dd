/*
 * Loads three config tables and answers lookups that lead from a panel's name to its tabs, and
 * from a tab to a row of currencies. Init requests the files, and their completion handlers fill
 * the static maps. The currency file's handler also marks the data as loaded, which makes later
 * Init calls return at once. The lookups don't check that mark, so while the maps are still empty
 * they answer as they do for unknown rows.
 */
#include "features/store/UICapitalData.h"

namespace game {

void UICapitalData::Init() {
  PATCHABLE();
  // The flag is not set here but in LoadCapitalComplete, so a second call before that handler has
  // run requests the files again.
  if (uiDatarLoaded) return;
  LoadConfigs({
      {"tabcapital", LoadUITabCapitalComplete},
      {"uicapital", LoadUICapitalComplete},
      {"capital", LoadCapitalComplete},
  });
}

bool UICapitalData::UIDatarLoaded() {
  PATCHABLE();
  return uiDatarLoaded;
}

void UICapitalData::LoadUITabCapitalComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The key is the number that a panel's tab holds in tabcapitalID, not the tab's own number
  // within its panel.
  ConfigFile(o).Merge(mTabCapitalDic, "Tabs/Tab", &TabCapitalData::ID);
}

void UICapitalData::LoadUICapitalComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mUICapitalDic, "UICapital/UI", "Name");
}

void UICapitalData::LoadCapitalComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Empty(mCapitalIdKey_Dic).Mark(uiDatarLoaded).Each("capitals/capital", [](const TbXmlNode&) {
    const int id = Column("ID");
    const int64_t daily = Column("DailyGet");
    // The object must be made while Each stands on its row, because CapitalId is filled by a field
    // initializer that reads the current row's column.
    const Own<CapitalItem> row = Make<CapitalItem>();
    row->ID = row->CapitalType = id;
    // Daily amounts are stored by ID but items by CapitalId, so one number can't be used for both
    // maps unless a row has them equal.
    Repeated::kFails.Store(mDayGetCapital, id, daily);
    mCapitalIdKey_Dic.Store(row->CapitalId, row);
  });
}

CapitalData* UICapitalData::FindPanel(const std::string& uiName) {
  PATCHABLE(uiName);
  return IsAbsent(uiName) ? nullptr : mUICapitalDic.Find(uiName);
}

// Tab numbers count only within their panel, so the panel is found first and the tab is then
// looked up in that panel's own map. A miss at either step gives null.
TabPanelData* UICapitalData::FindTab(const std::string& uiName, int tabId) {
  PATCHABLE(uiName, tabId);
  CapitalData* panel = FindPanel(uiName);
  return panel ? panel->tabcapitalIDs.Find(tabId) : nullptr;
}

CapitalData* UICapitalData::GetUICapital(const std::string& uiName) {
  PATCHABLE(uiName);
  return uiName.empty() ? nullptr : FindPanel(uiName);
}

bool UICapitalData::ContainsCapital(const std::string& uiName) {
  PATCHABLE(uiName);
  return FindPanel(uiName);
}

int UICapitalData::GetDefaultTab(const std::string& uiName) {
  PATCHABLE(uiName);
  return FieldOr(FindPanel(uiName), &CapitalData::Default);
}

// Both results are written even on failure, unlike in the other methods with result arguments. A
// missing panel gives 0 and 0; a panel whose Default is 3 but which has no tab 3 gives 3 and 0.
// The return value tells whether the tab was found.
bool UICapitalData::GetDefalutID(const std::string& uiName, int& tabId, int& tabCapitalId) {
  PATCHABLE(uiName, tabId, tabCapitalId);
  CapitalData* panel = FindPanel(uiName);
  tabId = FieldOr(panel, &CapitalData::Default);
  TabPanelData* tab = panel ? panel->tabcapitalIDs.Find(tabId) : nullptr;
  tabCapitalId = FieldOr(tab, &TabPanelData::tabcapitalID);
  return tab;
}

int UICapitalData::GetCapitalID(const std::string& uiName, int tabId) {
  PATCHABLE(uiName, tabId);
  return FieldOr(FindTab(uiName, tabId), &TabPanelData::tabcapitalID);
}

void UICapitalData::GetCaptalIDByTabID(const std::string& uiName, int tabId, Nullable<std::string>& type,
                                       int& linkId) {
  PATCHABLE(uiName, tabId, type, linkId);
  TabPanelData* tab = FindTab(uiName, tabId);
  // This is the second link: the tab's tabcapitalID is the key of a currency row. If either row is
  // missing, type and linkId keep what the caller put there.
  TabCapitalData* capitals = tab ? mTabCapitalDic.Find(tab->tabcapitalID) : nullptr;
  if (!capitals) return;
  type = capitals->type;
  linkId = capitals->ShoplinkId;
}

std::optional<std::string> UICapitalData::GetPaneHelpInfoOfUiString(const std::string& uiName, int tabId) {
  PATCHABLE(uiName, tabId);
  return FieldOrNothing(FindTab(uiName, tabId), &TabPanelData::panelHelpInfoOfUiString);
}

void UICapitalData::GetCapitalDataRef(const std::string& uiName, int tabId, Nullable<std::string>& panelName,
                                      Nullable<std::string>& helpInfo,
                                      Nullable<std::string>& functionalSpecifications) {
  PATCHABLE(uiName, tabId, panelName, helpInfo, functionalSpecifications);
  TabPanelData* tab = FindTab(uiName, tabId);
  if (!tab) return;
  panelName = tab->UIStringPanelName;
  helpInfo = tab->panelHelpInfoOfUiString;
  functionalSpecifications = tab->FunctionalSpecifications;
}

// Here and in GetUICapitalType, tabID is the key of a currency row, as GetCapitalID returns it.
TabCapitalData* UICapitalData::GetTabData(int tabID) {
  PATCHABLE(tabID);
  return mTabCapitalDic.Find(tabID);
}

std::optional<std::string> UICapitalData::GetUICapitalType(int tabID) {
  PATCHABLE(tabID);
  return FieldOrNothing(mTabCapitalDic.Find(tabID), &TabCapitalData::type);
}

int64_t UICapitalData::GetDailyGetCapital(int type) {
  PATCHABLE(type);
  const int64_t* amount = Lookup(mDayGetCapital, type);
  return amount ? *amount : 0;
}

CapitalItem* UICapitalData::GetCapitalItemById(int64_t id) {
  PATCHABLE(id);
  CapitalItem* item = mCapitalIdKey_Dic.Find(id);
  // The fallback can itself be null, when no row has CapitalId 0.
  return item ? item : mCapitalIdKey_Dic.Find(0);
}

CapitalItem* UICapitalData::GetCapitalItemByType(int64_t type) {
  PATCHABLE(type);
  // The map is keyed by CapitalId, so a type needs a search through the rows. The fallback is
  // still found by CapitalId 0, not by type 0.
  CapitalItem* item = FirstWhere(mCapitalIdKey_Dic, &CapitalItem::CapitalType, type);
  return item ? item : mCapitalIdKey_Dic.Find(0);
}

}  // namespace game
