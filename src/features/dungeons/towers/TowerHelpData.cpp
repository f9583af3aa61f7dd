/*
 * Loads the tower help table and serves it in two ways: a whole row by floor, or one text of an
 * NPC by the NPC's id. The map is keyed by floor, so the NPC lookups search the rows.
 */
#include "features/dungeons/towers/TowerHelpData.h"

#include "config/ConfigFile.h"

namespace game {

void TowerHelpData::Init() {
  PATCHABLE(this);
  LoadConfig("tower_help", {this, &TowerHelpData::LoadConfigComplete});
}

void TowerHelpData::Clear() {
  PATCHABLE(this);
  ClearWith(mConfigDic);
}

void TowerHelpData::LoadConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The key is Floor, not the row's ID, which is why GetItemByID takes a floor.
  ConfigFile(o).Reload(mConfigDic, "tower_helps/tower_help", &TowerHelpItem::Floor).Mark(mLoaded);
}

TowerHelpItem* TowerHelpData::GetItemByID(int floor) {
  PATCHABLE(floor);
  return Loaded(mConfigDic).Find(floor);
}

std::optional<std::string> TowerHelpData::GetNpcPic(int64_t npcID) {
  PATCHABLE(npcID);
  // An unknown NPC yields no value here, while GetNpcDes has a fallback string.
  return FieldOrNothing(FirstWhere(Loaded(mConfigDic), &TowerHelpItem::HelpNpc, npcID),
                        &TowerHelpItem::HelpNpcPic);
}

Nullable<std::string> TowerHelpData::GetNpcDes(int64_t npcID) {
  PATCHABLE(npcID);
  return FieldOr(FirstWhere(Loaded(mConfigDic), &TowerHelpItem::HelpNpc, npcID), &TowerHelpItem::HelpNpcDes,
                 "");
}

}  // namespace game
