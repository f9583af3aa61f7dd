/*
 * Loads the level rewards on demand and finds them by level.
 */
#include "features/events/rewards/LevelAwardData.h"

#include "config/ConfigFile.h"

namespace game {

void LevelAwardData::Init() {
  PATCHABLE(this);
  LoadConfig("level_award", {this, &LevelAwardData::LoadLevelAwardComplete});
}

void LevelAwardData::Clear() {
  PATCHABLE(this);
  ClearWith(mLevelAwardDic);
}

void LevelAwardData::LoadLevelAwardComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The level itself is the key, and the data counts as loaded once this has run.
  ConfigFile(o).Reload(mLevelAwardDic, "level_awards/level_award", &LevelAward::level).Mark(mLoaded);
}

LevelAward* LevelAwardData::GetLevelAwardInfo(int level) {
  PATCHABLE(level);
  // Null when the level has no row.
  return Loaded(mLevelAwardDic).Find(level);
}

}  // namespace game
