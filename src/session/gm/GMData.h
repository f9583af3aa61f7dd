#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "session/gm/GMRows.h"

namespace game {

// The commands of game masters and the keys of the controls. The lookups load the tables when they aren't
// there.
class GMData : public IConfigData {
 public:
  IN_TIER(GMData, Extend, 60);
  ON_DEMAND(GMData);

  static inline RowGroups<int, GMInfo> mGMDic;  // by type
  static inline RowMap<std::string, KeyCodeInfo> mKeyCodeDic;

  void Init() override;
  void Clear() override;
  void LoadGMDataComplete(const Own<Object>& o, const Value& obj);
  void LoadKeyCodeConfigComplete(const Own<Object>& o, const Value& obj);  // also sets the controls' keys
  static void AddGMData(const TbXmlNode& node);
  static void AddKeyCodeConfigData(const TbXmlNode& node);

  static const std::vector<Own<GMInfo>>& GetGMInfoByType(int type);  // an Error when there are none
  static GMInfo* GetGMInfoByID(int id);
  static KeyCodeInfo* GetKeyCodeByName(const std::string& name);
};

}  // namespace game
