/*
 * Reads the tables of client NPCs and patrol routes into lists by scene and by path id, and
 * answers lookups in them. An id may be read more than once; the temporary maps remember what has
 * been read, so that a repeat doesn't add a second entry.
 */
#include "units/manager/client_npcs/ClientCreateNpcData.h"
#include "config/ConfigFile.h"

namespace game {

Vector3 ClientCreateNpcInfo::PlaceOf(const std::string& text) {
  auto centre = ReadDelimited<std::vector<float>>(text, ",");
  // Missing numbers become 0 and surplus ones are dropped: "5,7" gives {5, 7, 0}.
  centre.resize(3);
  return {centre[0], centre[1], centre[2]};
}

void ClientCreateNpcData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"client_create_npc", LoadClientCreateNpcComplete, Versions::Channel},
      {"npc_patrol_path", {this, &ClientCreateNpcData::LoadNpcPatrolPathComplete}, Versions::Channel},
  });
  mTempClientCreateNpcDic.clear();
  mTempPatrolPathDic.clear();
}

void ClientCreateNpcData::Clear() {
  PATCHABLE(this);
  ClearWith(mClientCreateNpcDic, mPatrolPathDic);
}

void ClientCreateNpcData::LoadClientCreateNpcComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  auto take = [](const Own<ClientCreateNpcInfo>& row) {
    const ClientCreateNpcInfo* earlier = mTempClientCreateNpcDic.Find(row->ID);
    if (!earlier) {
      mClientCreateNpcDic[row->SceneID].push_back(row);
    } else if (row->mCentre.empty()) {
      // A repeat that names no centre has a speed of 0, so it takes both values from the earlier
      // row and the circling isn't lost.
      row->AroundPos = earlier->AroundPos;
      row->AroundSpeed = earlier->AroundSpeed;
    }
    mTempClientCreateNpcDic.Store(row->ID, row, Repeated::kUpdates);
  };
  ConfigFile(o).Each<ClientCreateNpcInfo>("client_create_npcs/client_create_npc", take);
}

void ClientCreateNpcData::LoadNpcPatrolPathComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  bool any = false;
  ConfigFile(o).Each("Object/Property", [&](const TbXmlNode&) {
    int64_t id = Column("ID");
    // Path 7 read with four steps and then again with two ends up with the two; without the erase
    // it would have six.
    if (!mTempPatrolPathDic.try_emplace(id, true).second) mPatrolPathDic.erase(id);
    std::vector<Own<PatrolPathInfo>> steps = ChildRows("Step");
    for (const Own<PatrolPathInfo>& step : steps) mPatrolPathDic[id].push_back(step);
    any = true;
  });
  if (any) mLoaded = true;
}

const std::vector<Own<ClientCreateNpcInfo>>* ClientCreateNpcData::GetNpcListBySceneID(int sceneID) {
  PATCHABLE(sceneID);
  return Lookup(std::as_const(mClientCreateNpcDic), sceneID);
}

const std::vector<Own<PatrolPathInfo>>* ClientCreateNpcData::GetPathListByID(int64_t pathId) {
  PATCHABLE(pathId);
  return Lookup(std::as_const(mPatrolPathDic), pathId);
}

float ClientCreateNpcData::GetModelScale(int sceneID, int64_t npcID, const Vector3& pos) {
  PATCHABLE(sceneID, npcID, pos);
  // Rows of a scene can share an NpcID, so the place decides: the first row born less than 1 away
  // from pos gives the scale.
  if (const auto* rows = GetNpcListBySceneID(sceneID))
    for (const Own<ClientCreateNpcInfo>& row : *rows)
      if (row && row->NpcID == npcID && distance(row->BornPos, pos) < 1) return row->scale;
  return 1;
}

}  // namespace game
