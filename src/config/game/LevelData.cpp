/*
 * Loads the experience per level as a plain list and the level breaks by their level.
 */
#include "config/game/LevelData.h"

namespace game {

void LevelData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"level", {this, &LevelData::LoadLevelDataComplete}},
      {"level_break", LoadLevelBreakDataComplete},
  });
}

void LevelData::Clear() {
  PATCHABLE(this);
  ClearWith(mLevelList, mLevelBreak);
}

void LevelData::LoadLevelDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Empty(mLevelList).Each("levels/level", [](const TbXmlNode&) {
    // The level is the row's place in the file and no column, so the rows must stand in ascending
    // order without gaps.
    mLevelList.push_back(Column("UpgradeExp").Or("").As<int64_t>());
  });
}

void LevelData::LoadLevelBreakDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mLevelBreak, "level_breaks/level_break", &LevelBreak::level);
}

int64_t LevelData::GetExpByLevel(int lv) {
  PATCHABLE(lv);
  // With three rows, levels 1 and 2 give entries 0 and 1, while level 3 already gives -1.
  return lv >= 1 && lv < int(mLevelList.size()) ? mLevelList[lv - 1] : -1;
}

LevelBreak* LevelData::GetLevelBreak(int level) {
  PATCHABLE(level);
  return mLevelBreak.Find(level);
}

}  // namespace game
