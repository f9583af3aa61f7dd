#include "features/store/tables/VipRuleData.h"

namespace game {

void VipRuleData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"vip_rule", LoadVipRuleComplete, Versions::Channel}});
}

void VipRuleData::Clear() {
  PATCHABLE(this);
  ClearWith(mItemDic);
}

void VipRuleData::LoadVipRuleComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mItemDic, "vip_rules/vip_rule", &RuleItem::ID);
}

VipRuleData::RuleItem* VipRuleData::GetText(int key) {
  PATCHABLE(key);
  return mItemDic.Find(key);
}

}  // namespace game
