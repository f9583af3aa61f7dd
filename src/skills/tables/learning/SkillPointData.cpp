/*
 * Loads two tables of level and points into ordered maps and answers questions about them. The
 * maps keep the rows in the order of the file, and the lookup of the next level relies on it. Both
 * queries go through Loaded before they read.
 */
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

// Both columns are asked for as texts.
static void AddLevel(tsl::ordered_map<int, int>& levels, const char* levelColumn, const char* pointsColumn) {
  int level = Column::Named(levelColumn).Or("");
  int points = Column::Named(pointsColumn).Or("");
  // For a repeated level the last row's points win, but the entry keeps its first place.
  levels[level] = points;
}

void SkillPointData::LoadSkillPointComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Empty(SkillPointInfoDic).Each("skill_points/skill_point", [](const TbXmlNode&) {
    AddLevel(SkillPointInfoDic, "Level", "Point");
  });
}

void SkillPointData::LoadSkillPointConsumptionComplete(const Own<Object>& o, const Value& obj) {
  // Bound to the object, unlike the other callback, because it also marks mLoaded.
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Empty(SkillPointConsumDic)
      .Each("skill_point_consumptions/skill_point_consumption",
            [](const TbXmlNode&) { AddLevel(SkillPointConsumDic, "Point", "Consum"); })
      .Mark(mLoaded);
}

int SkillPointData::GetConsumeBySkillLevel(int oldLevel, int newLevel) {
  PATCHABLE(oldLevel, newLevel);
  int sum = 0;
  // The old level is excluded and the new one included: from 3 to 5 adds levels 4 and 5. If the
  // new level isn't higher, the sum is 0.
  for (auto [level, points] : Loaded(SkillPointConsumDic))
    if (level > oldLevel && level <= newLevel) sum += points;
  return sum;
}

int SkillPointData::GetNextAddMaxPointLevel(int level) {
  PATCHABLE(level);
  auto entry = Loaded(SkillPointInfoDic).find(level);
  // The level itself must be in the table. With 10, 20 and 30, level 10 gives 20, while 15 and 30
  // give 0.
  return entry == SkillPointInfoDic.end() || ++entry == SkillPointInfoDic.end() ? 0 : entry->first;
}

}  // namespace game
