/*
 * Fills one static table of jump rows from the "player_snatch" configuration and answers lookups
 * from it without an instance.
 */
#include "ui/map/jumps/PlayerSnatch.h"

#include "app/settings/GlobalData.h"
#include "engine/core/Lists.h"

namespace game {

void PlayerSnatch::Init() {
  PATCHABLE(this);
  LoadConfig("player_snatch", {this, &PlayerSnatch::LoadDataComplete});
}

void PlayerSnatch::Clear() {
  PATCHABLE(this);
  ClearWith(mPlayerSnatchs);
}

void PlayerSnatch::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mPlayerSnatchs, "Object/Property", &PlayerSnatchScene::ID).Mark(mLoaded);
}

const std::vector<Own<PlayerSnatchItem>>* PlayerSnatch::GetJumpPointsBySceneAndLevel(uint16_t sceneID,
                                                                                     uint16_t level) {
  PATCHABLE(sceneID, level);
  // Rows are tried in table order and the first fit wins: for level 30 a row with Level 40 is
  // passed over, unless IsDIYOpen waives the limit. The result points into the row, so don't keep
  // it past Clear.
  for (const auto& [id, row] : Loaded(mPlayerSnatchs))
    if (Contains(row->Group, sceneID) && (GlobalData::IsDIYOpen || row->Level <= level)) return &row->Points;
  return nullptr;
}

int PlayerSnatch::GetSceneLevelByID(uint16_t sceneID) {
  PATCHABLE(sceneID);
  return Loaded(mPlayerSnatchs).Get(sceneID, &PlayerSnatchScene::Level);
}

}  // namespace game
