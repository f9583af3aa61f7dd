#pragma once

#include "engine/core/Nullable.h"
#include "features/store/UICapitalRows.h"

namespace game {

// The currencies that panels show. A panel or tab without a row is answered with null, 0 or false, and
// leaves arguments that take a result as they are.
class UICapitalData {
 public:
  static inline RowMap<std::string, CapitalData> mUICapitalDic;   // by panel
  static inline std::unordered_map<int, int64_t> mDayGetCapital;  // what a currency brings each day

  static void Init();  // once in a run
  static bool UIDatarLoaded();
  static void LoadUITabCapitalComplete(const Own<Object>& o, const Value& obj);
  static void LoadUICapitalComplete(const Own<Object>& o, const Value& obj);
  static void LoadCapitalComplete(const Own<Object>& o, const Value& obj);

  static CapitalData* GetUICapital(const std::string& uiName);  // none has an empty name
  static bool ContainsCapital(const std::string& uiName);
  static int GetDefaultTab(const std::string& uiName);
  static bool GetDefalutID(const std::string& uiName, int& tabId, int& tabCapitalId);
  static int GetCapitalID(const std::string& uiName, int tabId);
  static void GetCaptalIDByTabID(const std::string& uiName, int tabId, Nullable<std::string>& type,
                                 int& linkId);
  static std::optional<std::string> GetPaneHelpInfoOfUiString(const std::string& uiName, int tabId);
  static void GetCapitalDataRef(const std::string& uiName, int tabId, Nullable<std::string>& panelName,
                                Nullable<std::string>& helpInfo,
                                Nullable<std::string>& functionalSpecifications);

  static TabCapitalData* GetTabData(int tabID);
  static std::optional<std::string> GetUICapitalType(int tabID);

  static int64_t GetDailyGetCapital(int type);
  // Without such a currency, the one whose CapitalId is 0.
  static CapitalItem* GetCapitalItemById(int64_t id);
  static CapitalItem* GetCapitalItemByType(int64_t type);

 private:
  OPEN_TO_SCRIPTS;

  static CapitalData* FindPanel(const std::string& uiName);
  static TabPanelData* FindTab(const std::string& uiName, int tabId);

  static inline RowMap<int, TabCapitalData> mTabCapitalDic;
  static inline RowMap<int64_t, CapitalItem> mCapitalIdKey_Dic;
  static inline bool uiDatarLoaded = false;
};

}  // namespace game
