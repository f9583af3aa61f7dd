/*
 * Fills the table of bounty levels from a config file and the list of chase scenes from the global
 * game table. The level callback puts each row into both a map and a list, then has mLoaded set.
 * The lookups go through Loaded before they read either table.
 */
#include "features/quests/bounty/HiredKillerData.h"

#include "config/game/GameData.h"
#include "engine/core/Lists.h"

namespace game {

namespace {

void ReadChaseScenes() {
  HiredKillerData::mHiredKillerSceneList =
      ReadDelimited<std::vector<int>>(GameData::GetGameData("AcceptHiredCanFollowScene"), ",");
}

}  // namespace

void HiredKillerData::Init() {
  PATCHABLE(this);
  LoadConfig("hired_killer_level", {this, &HiredKillerData::LoadHiredKillerLevelComplete});
  // Without the file, LoadChaseSceneList would ask for this table again.
  mLoaded ? LoadChaseSceneList() : ReadChaseScenes();
}

void HiredKillerData::Clear() {
  PATCHABLE(this);
  ClearWith(mHiredKillerLevelDic, mHiredKillerLevelList, mHiredKillerSceneList);
}

void HiredKillerData::LoadHiredKillerLevelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto add = [](const Own<HiredKillerLevelInfo>& row) {
    // One column fills two fields: "501:3" gives item 501 and count 3, "501" alone gives count 1,
    // and three or more parts leave both at 0.
    std::vector<int64_t> cost = Column("NeedItem").Split(":");
    if (cost.size() == 1 || cost.size() == 2) {
      row->NeedItem = cost[0];
      row->NeedItemNum = cost.size() == 2 ? int(cost[1]) : 1;
    }
    // For a repeated level the map keeps the first row, and the later one goes only into the list.
    mHiredKillerLevelDic.Store(row->HiredLevel, row, Repeated::kIgnored);
    mHiredKillerLevelList.push_back(row);
  };
  ConfigFile(o)
      .Empty(mHiredKillerLevelDic)
      .Each<HiredKillerLevelInfo>("hired_killer_levels/hired_killer_level", add)
      .Mark(mLoaded);
}

void HiredKillerData::LoadChaseSceneList() {
  PATCHABLE();
  Loaded();
  ReadChaseScenes();
}

HiredKillerLevelInfo* HiredKillerData::GetHiredKillerLevelInfo(int hiredLevel) {
  PATCHABLE(hiredLevel);
  return Loaded(mHiredKillerLevelDic).Find(hiredLevel);
}

bool HiredKillerData::IsChaseScene(int sceneId) {
  PATCHABLE(sceneId);
  return Contains(Loaded(mHiredKillerSceneList), sceneId);
}

}  // namespace game
