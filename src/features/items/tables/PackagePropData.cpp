/*
 * Loads properties into two sets of groups and the temperament tables into maps by ID. The tab of
 * a property row picks its set, and its key picks the group. Lookups by key return one whole
 * group, while lookups by name search through the groups.
 */
#include "features/items/tables/PackagePropData.h"

#include "config/ConfigFile.h"

namespace game {

using PropGroups = RowGroups<std::string, PackageProp>;

// Gives one entry for each group, in the order of the map, however many rows the group has.
static std::vector<std::string> GroupKeys(const PropGroups& groups) {
  std::vector<std::string> keys;
  for (const auto& [key, rows] : groups) keys.push_back(key);
  return keys;
}

// Names are not keys, so this goes through the groups one by one. When a name occurs more than
// once, the first match in the order of the map wins.
static PackageProp* PropNamed(const PropGroups& groups, const std::string& name) {
  for (const auto& [key, rows] : groups)
    if (PackageProp* row = FirstWhere(rows, &PackageProp::name, name)) return row;
  return nullptr;
}

void PackagePropData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"packageprop", LoadPackagePropComplete},
      {"temperament_prop", LoadTemperPropComplete},
      {"temperament_rule", Loadtemperament_ruleComplete},
  });
}

void PackagePropData::Clear() {
  PATCHABLE(this);
  ClearWith(mPackageBasePropDic, mPackageOtherPropDic, mTemperPropDic, mTemperRuleDic);
}

void PackagePropData::LoadPackagePropComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Both sets are emptied together before the rows are added, or a reload would append every row
  // to its group a second time. A row with tab 1 goes to the base set and any other tab to the
  // other set.
  ConfigFile(o)
      .Empty(mPackageBasePropDic, mPackageOtherPropDic)
      .Each<PackageProp>("packageprops/packageprop", [](const Own<PackageProp>& row) {
        (row->tab == 1 ? mPackageBasePropDic : mPackageOtherPropDic)[row->key].push_back(row);
      });
}

void PackagePropData::LoadTemperPropComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mTemperPropDic, "temperament_props/temperament_prop", &TemperPropItem::ID);
}

void PackagePropData::Loadtemperament_ruleComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mTemperRuleDic, "temperament_rules/temperament_rule", &TemperRuleItem::ID);
}

std::vector<Own<PackageProp>> PackagePropData::GetPackageBaseProp(const std::string& key) {
  PATCHABLE(key);
  // The key is checked first because indexing would add an empty group for an unknown one, which
  // would then show up in GetPackageBaseKey. The result is a copy of the list, so adding to it
  // leaves the table unchanged.
  return mPackageBasePropDic.contains(key) ? mPackageBasePropDic.at(key) : PropGroups::mapped_type();
}

std::vector<Own<PackageProp>> PackagePropData::GetPackageOtherProp(const std::string& key) {
  PATCHABLE(key);
  return mPackageOtherPropDic.contains(key) ? mPackageOtherPropDic.at(key) : PropGroups::mapped_type();
}

std::vector<std::string> PackagePropData::GetPackageBaseKey() {
  PATCHABLE();
  return GroupKeys(mPackageBasePropDic);
}

std::vector<std::string> PackagePropData::GetPackageOtherKey() {
  PATCHABLE();
  return GroupKeys(mPackageOtherPropDic);
}

PackageProp* PackagePropData::GetPackageProp(const std::string& prop) {
  PATCHABLE(prop);
  // The base set comes first, so its row hides one of the same name in the other set.
  PackageProp* row = PropNamed(mPackageBasePropDic, prop);
  return row ? row : PropNamed(mPackageOtherPropDic, prop);
}

std::optional<std::string> PackagePropData::GetPropSprite(const std::string& prop) {
  PATCHABLE(prop);
  // Searches the base set alone: a property found only in the other set gives no sprite, although
  // GetPackageProp finds it.
  return FieldOrNothing(PropNamed(mPackageBasePropDic, prop), &PackageProp::sprite);
}

TemperPropItem* PackagePropData::GetTemperPropItem(int id) {
  PATCHABLE(id);
  return mTemperPropDic.Find(id);
}

std::vector<TemperPropItem*> PackagePropData::GetTemperPropItemList() {
  PATCHABLE();
  return mTemperPropDic.List();
}

// Null for an ID that the rule table lacks.
TemperRuleItem* PackagePropData::GetTemperRuleItem(int id) {
  PATCHABLE(id);
  return mTemperRuleDic.Find(id);
}

}  // namespace game
