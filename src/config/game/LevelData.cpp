#include "config/game/LevelData.h"

namespace game {

void LevelData::Init() {
  PATCHABLE(this);
  LoadConfig("level", LoadLevelDataComplete);
  LoadConfig("level_break", LoadLevelBreakDataComplete);
}

void LevelData::Clear() {
  PATCHABLE(this);
  IConfigData::Clear();
  mLevelList.clear();
  mLevelBreak.clear();
}

void LevelData::LoadLevelDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  mLevelList.clear();
  for (const TbXmlNode* row : file.ElementsAt("levels/level"))
    mLevelList.push_back(row->GetLongValue("UpgradeExp"));
}

void LevelData::LoadLevelBreakDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mLevelBreak.Reload(o, "level_breaks/level_break", &LevelBreak::level);
}

int64_t LevelData::GetExpByLevel(int lv) {
  PATCHABLE(lv);
  return lv >= 1 && lv < int(mLevelList.size()) ? mLevelList[lv - 1] : -1;
}

LevelBreak* LevelData::GetLevelBreak(int level) {
  PATCHABLE(level);
  return mLevelBreak.Find(level);
}

}  // namespace game
