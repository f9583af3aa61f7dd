#include "features/events/rewards/LevelAwardData.h"

#include "config/ConfigFile.h"

namespace game {

void LevelAwardData::Init() {
  LoadConfig("level_award", {this, &LevelAwardData::LoadLevelAwardComplete});
}

void LevelAwardData::Clear() {
  ClearWith(mLevelAwardDic);
}

void LevelAwardData::LoadLevelAwardComplete(const Own<Object>& o, const Value&) {
  ConfigFile(o).Reload(mLevelAwardDic, "level_awards/level_award", &LevelAward::level).Mark(mLoaded);
}

LevelAward* LevelAwardData::GetLevelAwardInfo(int level) {
  return Loaded(mLevelAwardDic).Find(level);
}

}  // namespace game
