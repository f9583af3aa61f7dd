#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "session/gm/GMRows.h"

namespace game {

// The commands of game masters and the keys of the controls. The lookups load the tables when they aren't
// there.
class GMData : public IConfigData {
 public:
  static inline tsl::ordered_map<int, std::vector<Own<GMInfo>>> mGMDic;  // by type
  static inline RowMap<std::string, KeyCodeInfo> mKeyCodeDic;
  static inline std::string mConfigName = "GMData";

  void Init() override;
  void Clear() override;
  void LoadGMDataComplete(const Own<Object>& o, const Value& obj);
  void LoadKeyCodeConfigComplete(const Own<Object>& o, const Value& obj);  // also sets the controls' keys

  static const std::vector<Own<GMInfo>>& GetGMInfoByType(int type);  // an Error when there are none
  static GMInfo* GetGMInfoByID(int id);
  static KeyCodeInfo* GetKeyCodeByName(const std::string& name);
};

}  // namespace game
