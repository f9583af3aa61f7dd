#include "skills/tables/learning/SkillPointData.h"

#include "config/ConfigFile.h"

namespace game {

void SkillPointData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"skill_point", LoadSkillPointComplete},
      {"skill_point_consumption", {this, &SkillPointData::LoadSkillPointConsumptionComplete}},
  });
}

void SkillPointData::Clear() {
  PATCHABLE(this);
  ClearWith(SkillPointInfoDic, SkillPointConsumDic);
}

void SkillPointData::LoadSkillPointComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(SkillPointInfoDic, "skill_points/skill_point", "Level", "Point");
}

void SkillPointData::LoadSkillPointConsumptionComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Reload(SkillPointConsumDic, "skill_point_consumptions/skill_point_consumption", "Point", "Consum")
      .Mark(mLoaded);
}

int SkillPointData::GetConsumeBySkillLevel(int oldLevel, int newLevel) {
  PATCHABLE(oldLevel, newLevel);
  int sum = 0;
  for (auto [level, points] : Loaded(SkillPointConsumDic))
    if (level > oldLevel && level <= newLevel) sum += points;
  return sum;
}

int SkillPointData::GetNextAddMaxPointLevel(int level) {
  PATCHABLE(level);
  auto entry = Loaded(SkillPointInfoDic).find(level);
  return entry == SkillPointInfoDic.end() || ++entry == SkillPointInfoDic.end() ? 0 : entry->first;
}

}  // namespace game
