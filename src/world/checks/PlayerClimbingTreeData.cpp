/*
 * Loads the climbing points from the player_climbing_tree table and finds those that apply to a
 * scene and a role level. Rows are merged into one map by ID, and each turns its Step children
 * into a shared list of points.
 */
#include "world/checks/PlayerClimbingTreeData.h"

#include "app/helpers/StringParseUntil.h"
#include "app/settings/GlobalData.h"
#include "config/ConfigFile.h"
#include "engine/core/Lists.h"

namespace game {

Nullable<std::vector<uint16_t>> PlayerClimbingScene::ReadScenes(const std::string& text) {
  // A row made without a table element gets no scene list.
  if (!Column::Element()) return {};
  return StringParseUntil::ParseStr2ushortList(text, ',');
}

SharedRows<PlayerClimbingItem> PlayerClimbingScene::ReadPoints() {
  if (!Column::Element()) return nullptr;
  std::vector<Own<PlayerClimbingItem>> points = ChildRows("Step");
  return std::make_shared<std::vector<Own<PlayerClimbingItem>>>(points);
}

void PlayerClimbingTreeData::Init() {
  PATCHABLE(this);
  LoadConfig("player_climbing_tree", {this, &PlayerClimbingTreeData::LoadDataComplete});
}

void PlayerClimbingTreeData::Clear() {
  PATCHABLE(this);
  ClearWith(mPlayerClimbingData, mShowClimbHandle);
}

void PlayerClimbingTreeData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Merge(mPlayerClimbingData, "Object/Property", &PlayerClimbingScene::ID).Mark(mLoaded);
}

const SharedRows<PlayerClimbingItem>& PlayerClimbingTreeData::GetClimbingPointsBySceneAndLevel(
    uint16_t sceneID, uint16_t level) {
  // The first matching row wins. For level 25, a row with Level 30 is passed over unless
  // GlobalData::IsDIYOpen lifts the limit.
  PATCHABLE(sceneID, level);
  for (const auto& [id, row] : Loaded(mPlayerClimbingData))
    if (Contains(row->Group, sceneID) && (GlobalData::IsDIYOpen || row->Level <= level)) return row->Points;
  // It is static because the caller gets a reference, which must outlive the call.
  static const SharedRows<PlayerClimbingItem> kNone;
  return kNone;
}

}  // namespace game
