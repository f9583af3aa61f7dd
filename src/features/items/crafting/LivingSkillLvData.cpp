/*
 * Loads the trade levels into a table by row ID and searches it by ID, by trade and level, or by
 * trade alone. The parser ends with Mark(mLoaded), and the queries read through Loaded. Only the
 * ID search uses the key; the others go over the rows.
 */
#include "features/items/crafting/LivingSkillLvData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

void LivingSkillLvData::Init() {
  PATCHABLE(this);
  LoadConfig("living_skill_lv", {this, &LivingSkillLvData::LoadLiveSkillDataComplete});
}

void LivingSkillLvData::Clear() {
  PATCHABLE(this);
  ClearWith(mLiveSkillDic);
}

void LivingSkillLvData::LoadLiveSkillDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Reload(mLiveSkillDic, "living_skill_lvs/living_skill_lv", &LiveSkillInfo::ID, Repeated::kFails)
      .Mark(mLoaded);
}

LiveSkillInfo* LivingSkillLvData::GetInfoByID(int ID) {
  PATCHABLE(ID);
  return Loaded(mLiveSkillDic).Find(ID);
}

LiveSkillInfo* LivingSkillLvData::GetInfoByTypeAndLevel(int type, int level) {
  PATCHABLE(type, level);
  // If two rows share a trade and level, the later one is returned.
  return LastWhere(
      Loaded(mLiveSkillDic),
      [&](const LiveSkillInfo& row) { return row.SkillType == type && row.SkillLv == level; }, true);
}

std::vector<int> LivingSkillLvData::GetLevelsBytType(int type) {
  PATCHABLE(type);
  std::vector<int> levels;
  // Levels come in table order, neither sorted nor stripped of repeats.
  for (const LiveSkillInfo* row : AllWhere(Loaded(mLiveSkillDic), &LiveSkillInfo::SkillType, type))
    levels.push_back(row->SkillLv);
  return levels;
}

}  // namespace game
