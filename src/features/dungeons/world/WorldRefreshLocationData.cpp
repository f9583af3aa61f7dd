/*
 * Builds one entry for each location id out of the rows of a single file, then finds entries by id
 * or by NPC.
 */
#include "features/dungeons/world/WorldRefreshLocationData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

void WorldRefreshLocationData::Init() {
  PATCHABLE(this);
  LoadConfig("world_refresh_location", {this, &WorldRefreshLocationData::LoadDataComplete});
}

void WorldRefreshLocationData::Clear() {
  PATCHABLE(this);
  ClearWith(mWorldLocateDic);
}

void WorldRefreshLocationData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto add = [](const Own<LocationInfo>& row) {
    // Made inside the callback because its coordinates come from the row being read now.
    const Own<PointData> point = Make<PointData>();
    // A repeated id keeps its first row, so three rows with id 7 give one entry with three points.
    mWorldLocateDic.Store(row->ID, row, Repeated::kIgnored);
    mWorldLocateDic[row->ID]->LocationPoint.push_back(point);
  };
  ConfigFile(o).Empty(mWorldLocateDic).Each<LocationInfo>("Object/Property", add).Mark(mLoaded);
}

LocationInfo* WorldRefreshLocationData::GetInfoByID(int ID) {
  PATCHABLE(ID);
  return Loaded(mWorldLocateDic).Find(ID);
}

LocationInfo* WorldRefreshLocationData::GetInfoByNpcID(int NpcID) {
  PATCHABLE(NpcID);
  // When several locations name the same NPC, the last one wins.
  return LastWhere(Loaded(mWorldLocateDic), &LocationInfo::RefreshObjectParam1, NpcID);
}

}  // namespace game
