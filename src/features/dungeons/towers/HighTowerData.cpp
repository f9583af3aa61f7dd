/*
 * Loads two files on the tower: comments into a map by ID, and floors into a list where the place
 * in the file counts. Rewards are found by going from a floor to its award id and on to
 * RewardData.
 */
#include "features/dungeons/towers/HighTowerData.h"

#include "config/ConfigFile.h"
#include "features/items/RewardData.h"

namespace game {

void HighTowerData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"high_tower_comment", LoadCommentComplete},
      {"high_tower_floors", {this, &HighTowerData::LoadFloorsComplete}},
  });
}

void HighTowerData::Clear() {
  PATCHABLE(this);
  ClearWith(m_HighTowerCommentDic, m_HighTowerFloors);
}

void HighTowerData::LoadCommentComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(m_HighTowerCommentDic, "high_tower_comments/high_tower_comment",
                      &HighTowerCommentItem::ID);
}

void HighTowerData::LoadFloorsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Merged without a key, and the only one of the two loads that sets mLoaded.
  ConfigFile(o).Merge(m_HighTowerFloors, "high_tower_floorss/high_tower_floors").Mark(mLoaded);
}

HighTowerCommentItem* HighTowerData::GetTowerCommect(int id) {
  PATCHABLE(id);
  return m_HighTowerCommentDic.Find(id);
}

HighTowerFloorsItem* HighTowerData::GetFloorItem(int id) {
  PATCHABLE(id);
  // The cast turns a negative id into a huge number, so one comparison rejects both ends.
  return size_t(id) < m_HighTowerFloors.size() ? m_HighTowerFloors[id].Get() : nullptr;
}

std::optional<std::string> HighTowerData::GetRewards(int id, bool isFirst) {
  PATCHABLE(id, isFirst);
  // Floor 1 is at index 0. An id of 0 or less, a missing floor and an unknown award all give
  // nullopt.
  const HighTowerFloorsItem* floor = id > 0 ? GetFloorItem(id - 1) : nullptr;
  const auto* reward =
      floor ? RewardData::GetItem(isFirst ? floor->FirstAward : floor->NormalAward) : nullptr;
  if (!reward) return std::nullopt;
  return reward->Items;
}

int HighTowerData::FloorCount() {
  PATCHABLE();
  return int(m_HighTowerFloors.size());
}

}  // namespace game
