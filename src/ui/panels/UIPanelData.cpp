/*
 * Loads the files of panels and of tabs and answers lookups from the maps they fill. A panel's
 * number leads to its row in two steps, first to the name and from there to the data. Until a file
 * has arrived, lookups in its maps find nothing.
 */
#include "ui/panels/UIPanelData.h"

namespace game {

void UIPanelData::Init() {
  PATCHABLE();
  // The flag belongs to the file of panels alone and tells nothing about the tabs.
  if (uiDatarLoaded) return;
  LoadConfigs({
      {"uipanel", LoadUIPanelComplete},
      {"uitab", LoadUITabComplete},
  });
}

bool UIPanelData::UIDatarLoaded() {
  PATCHABLE();
  return uiDatarLoaded;
}

void UIPanelData::LoadUIPanelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Mark(uiDatarLoaded).Each("UIPanel/UI", [](const TbXmlNode&) {
    const std::string name = Column("Name");
    // PanelData's initializers read the columns of the current row, so it must be made within this
    // callback.
    Own<PanelData> panel = Make<PanelData>();
    mUIPanelDic.Store(name, panel);
    // If two rows share an ID, the later name stays.
    mIDNameDic[panel->ID] = name;
  });
}

void UIPanelData::LoadUITabComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mTabDic, "uitab/uitab", "Panel", &SubNode::tab);
}

PanelData* UIPanelData::GetUIPanel(const std::string& uiName) {
  PATCHABLE(uiName);
  return mUIPanelDic.Find(uiName);
}

std::optional<std::string> UIPanelData::GetUIPanelName(uint16_t uiID) {
  PATCHABLE(uiID);
  auto found = mIDNameDic.find(uiID);
  return found == mIDNameDic.end() ? std::nullopt : std::optional(found->second);
}

std::string UIPanelData::GetSubPanelName(const std::string& panelname, int sub) {
  PATCHABLE(panelname, sub);
  auto tabs = mTabDic.find(panelname);
  return tabs == mTabDic.end() ? "" : tabs->second.Get(sub, &SubNode::titlename);
}

}  // namespace game
