/*
 * Keeps the property and temperament tables as static members, so whatever fills them and whatever
 * reads them work on one shared set of rows. Property rows sit in two grouped tables, divided by
 * tab, while temperament properties and temperament rules are each keyed by an int.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/items/tables/PackagePropRows.h"

namespace game {

// The role's properties as the bag lists them, and the temperaments.
class PackagePropData : public IConfigData {
 public:
  IN_TIER(PackagePropData, Extend, 8);

  // A key leads to a group of rows rather than one row, which is why the getters by key return a
  // vector.
  static inline RowGroups<std::string, PackageProp> mPackageBasePropDic;   // of tab 1
  static inline RowGroups<std::string, PackageProp> mPackageOtherPropDic;  // of the others
  static inline RowMap<int, TemperPropItem> mTemperPropDic;
  static inline RowMap<int, TemperRuleItem> mTemperRuleDic;

  void Init() override;
  void Clear() override;
  static void LoadPackagePropComplete(const Own<Object>& o, const Value& obj);
  static void LoadTemperPropComplete(const Own<Object>& o, const Value& obj);
  static void Loadtemperament_ruleComplete(const Own<Object>& o, const Value& obj);

  static std::vector<Own<PackageProp>> GetPackageBaseProp(const std::string& key);
  static std::vector<Own<PackageProp>> GetPackageOtherProp(const std::string& key);
  static std::vector<std::string> GetPackageBaseKey();
  static std::vector<std::string> GetPackageOtherKey();
  static PackageProp* GetPackageProp(const std::string& prop);
  // The optional keeps no result apart from an empty sprite name, so check it before use.
  static std::optional<std::string> GetPropSprite(const std::string& prop);
  static TemperPropItem* GetTemperPropItem(int id);
  static std::vector<TemperPropItem*> GetTemperPropItemList();
  static TemperRuleItem* GetTemperRuleItem(int id);
};

}  // namespace game
