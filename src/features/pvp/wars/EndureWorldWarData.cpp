/*
 * Loads the territories, defence positions, settings and statues of the guilds' war, and finds
 * them by their keys. Init requests the four files, and their callbacks fill one static table
 * each. The lookups go straight to those tables. Three of the tables are added to as files arrive,
 * while the statues are reloaded.
 */
#include "features/pvp/wars/EndureWorldWarData.h"

#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

void EndureWorldWarData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"world_war_territory_config", LoadTerritoriesComplete, Versions::Channel},
      {"world_war_defences_config", LoadDefencesComplete, Versions::Channel},
      {"world_war_config", LoadSettingsComplete, Versions::Channel},
      {"statue", {this, &EndureWorldWarData::LoadStatuesComplete}, Versions::Channel},
  });
}

void EndureWorldWarData::Clear() {
  PATCHABLE(this);
  ClearWith(mEndureWorldMapDic, mEndureWorldDefencesMapItemDic, mWorldWarConfigDic, mStatueDic);
}

void EndureWorldWarData::LoadTerritoriesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Keyed by TerritoryID, not by the row's own ID. With kIgnored, a second row for a territory is
  // passed over and the first one stands.
  ConfigFile(o).Merge(mEndureWorldMapDic, "world_war_territory_configs/world_war_territory_config",
                      &EndureWorldMap::TerritoryID, Repeated::kIgnored);
}

void EndureWorldWarData::LoadDefencesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<EndureWorldDefencesMapItem>(
      "world_war_defences_configs/world_war_defences_config", [](const auto& row) {
        // The place is checked before storing, so a row without one can't take up its PosID: if
        // the first row for position 7 has no UIPos and the second has, the second is kept. Among
        // rows with a place, the first stands.
        if (!row->mPlace.empty()) mEndureWorldDefencesMapItemDic.Store(row->PosID, row, Repeated::kIgnored);
      });
}

void EndureWorldWarData::LoadSettingsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mWorldWarConfigDic, "world_war_configs/world_war_config", &WorldWarConfig::ID);
}

void EndureWorldWarData::LoadStatuesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The only callback here that marks mLoaded, which is why it is bound to the object.
  ConfigFile(o).Reload(mStatueDic, "statues/statue", &StatueItem::ID).Mark(mLoaded);
}

EndureWorldMap* EndureWorldWarData::GetEndureWorldMapItem(int TerritoryID) {
  PATCHABLE(TerritoryID);
  return mEndureWorldMapDic.Find(TerritoryID);
}

int64_t EndureWorldWarData::GetDailyAwardIDById(int TerritoryID) {
  PATCHABLE(TerritoryID);
  return mEndureWorldMapDic.Get(TerritoryID, &EndureWorldMap::DailyAwardID);
}

// The leader's award is the territory's OccupyCountAwardID.
int64_t EndureWorldWarData::GetGuildLeaderAward(int TerritoryID) {
  PATCHABLE(TerritoryID);
  return mEndureWorldMapDic.Get(TerritoryID, &EndureWorldMap::OccupyCountAwardID);
}

EndureWorldDefencesMapItem* EndureWorldWarData::GetEndureWorldDefencesMapItem(int PosID) {
  PATCHABLE(PosID);
  return mEndureWorldDefencesMapItemDic.Find(PosID);
}

WorldWarConfig* EndureWorldWarData::GetWorldWarConfigItem(int ID) {
  PATCHABLE(ID);
  return mWorldWarConfigDic.Find(ID);
}

StatueItem* EndureWorldWarData::GetStatueItemById(int id) {
  PATCHABLE(id);
  return mStatueDic.Find(id);
}

}  // namespace game
