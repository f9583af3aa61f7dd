#pragma once

#include "config/IConfigData.h"
#include "config/static/StaticDataInfo.h"
#include "net/values/VarList.h"

namespace game {

// The attribute packages: the property values that levels, strengthening, titles and the like bring. An index
// file names the package files, one for each StaticDataType.
class StaticData : public IConfigData {
 public:
  IN_TIER(StaticData, Base, 8);

  static inline tsl::ordered_map<int, std::string> mStaticPath;
  static inline tsl::ordered_map<int, Own<StaticDataInfo>> mStaticData;

  void Init() override;
  void Clear() override;
  static void LoadStaticDataComplete(const Own<Object>& o, const Value& obj);
  static void InitAttrPackage(int id, const std::string& path);
  static void LoadAttrPackageCompelete(const Own<Object>& o, const Value& obj);

  // For scripts. The values come in two lists of the same length from the pool, also when the result is
  // false because there is no such package or row; the caller gives both back.
  static std::optional<std::vector<std::string>> GetAllPropNameList(int iClassType);
  // A row's values, without those that are 0 or empty; then with them.
  static bool GetOneRowDataWithType(int iClassType, const std::string& strConfigID,
                                    Own<VarList>& propNameList, Own<VarList>& propValueList);
  static bool GetOneRowDataWithTypeByAllProp(int iClassType, const std::string& strConfigID,
                                             Own<VarList>& propNameList, Own<VarList>& propValueList);
  // The sums of the rows' 32-bit integers; always true.
  static bool GetStaticDataSummation(int iClassType, const VarList& packList, Own<VarList>& propNameList,
                                     Own<VarList>& propValueList);
  // The first row less the second, without its bools.
  static bool GetPackageDifferenceWithType(int iClassType, const std::string& strConfigID_1,
                                           const std::string& strConfigID_2, Own<VarList>& propNameList,
                                           Own<VarList>& propValueList);
};

}  // namespace game
