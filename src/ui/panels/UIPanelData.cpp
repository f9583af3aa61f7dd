#include "ui/panels/UIPanelData.h"

namespace game {

void UIPanelData::Init() {
  PATCHABLE();
  if (uiDatarLoaded) return;
  LoadConfig("uipanel", LoadUIPanelComplete);
  LoadConfig("uitab", LoadUITabComplete);
}

bool UIPanelData::UIDatarLoaded() {
  PATCHABLE();
  return uiDatarLoaded;
}

void UIPanelData::LoadUIPanelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  uiDatarLoaded = true;
  for (const TbXmlNode* node : file.ElementsAt("UIPanel/UI")) {
    std::string name = node->GetStringValue("Name");
    Own<PanelData> panel = ReadRow<PanelData>(*node);
    mUIPanelDic.Store(name, panel);
    mIDNameDic[panel->ID] = name;
  }
}

void UIPanelData::LoadUITabComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  for (const TbXmlNode* node : file.ElementsAt("uitab/uitab")) {
    Own<SubNode> tab = ReadRow<SubNode>(*node);
    mTabDic[node->GetStringValue("Panel")].Store(tab->tab, tab);
  }
}

PanelData* UIPanelData::GetUIPanel(const std::string& uiName) {
  PATCHABLE(uiName);
  return mUIPanelDic.Find(uiName);
}

std::string UIPanelData::GetUIPanelName(uint16_t uiID) {
  PATCHABLE(uiID);
  auto found = mIDNameDic.find(uiID);
  return found == mIDNameDic.end() ? "" : found->second;
}

std::string UIPanelData::GetSubPanelName(const std::string& panelname, int sub) {
  PATCHABLE(panelname, sub);
  auto tabs = mTabDic.find(panelname);
  return tabs == mTabDic.end() ? "" : tabs->second.Get(sub, &SubNode::titlename);
}

}  // namespace game
