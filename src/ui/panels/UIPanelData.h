#pragma once

#include "config/RowMap.h"
#include "ui/panels/PanelData.h"

namespace game {

// The table of panels, and the titles of their tabs.
class UIPanelData {
 public:
  static inline RowMap<std::string, PanelData> mUIPanelDic;
  static inline std::unordered_map<int, std::string> mIDNameDic;
  static inline std::unordered_map<std::string, RowMap<int, SubNode>> mTabDic;
  static inline bool uiDatarLoaded = false;

  static void Init();  // once in a run
  static bool UIDatarLoaded();
  static void LoadUIPanelComplete(const Own<Object>& o, const Value& obj);
  static void LoadUITabComplete(const Own<Object>& o, const Value& obj);

  static PanelData* GetUIPanel(const std::string& uiName);
  static std::optional<std::string> GetUIPanelName(uint16_t uiID);
  static std::string GetSubPanelName(const std::string& panelname, int sub);  // the text key of a tab's title
};

}  // namespace game
