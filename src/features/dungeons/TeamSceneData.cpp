/*
 * Loads the "team_scene" config into a map and finds its rows by several columns. Init starts the
 * load, the completion handler fills the map and marks it as loaded, and each getter reaches the
 * map through Loaded.
 */
#include "features/dungeons/TeamSceneData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

void TeamSceneData::Init() {
  PATCHABLE(this);
  LoadConfig("team_scene", {this, &TeamSceneData::LoadTeamSceneDataComplete});
}

void TeamSceneData::Clear() {
  PATCHABLE(this);
  ClearWith(mTeamSceneDic);
}

void TeamSceneData::LoadTeamSceneDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // A repeated ID counts as a failure, since ID is the key of the map.
  ConfigFile(o)
      .Reload(mTeamSceneDic, "team_scenes/team_scene", &TeamSceneInfo::ID, Repeated::kFails)
      .Mark(mLoaded);
}

TeamSceneInfo* TeamSceneData::GetInfoByID(int ID) {
  PATCHABLE(ID);
  return Loaded(mTeamSceneDic).Find(ID);
}

TeamSceneInfo* TeamSceneData::GetInfoByNpcID(int64_t NPCID) {
  PATCHABLE(NPCID);
  // The NPC isn't the key, so this compares rows instead of looking one up.
  return LastWhere(Loaded(mTeamSceneDic), &TeamSceneInfo::FuncNpcID, NPCID);
}

TeamSceneInfo* TeamSceneData::GetInfoByTaskID(int TaskID) {
  PATCHABLE(TaskID);
  return LastWhere(Loaded(mTeamSceneDic), &TeamSceneInfo::DoingTaskLimit, TaskID);
}

TeamSceneInfo* TeamSceneData::GetInfoBySceneID(int SceneID) {
  PATCHABLE(SceneID);
  return LastWhere(Loaded(mTeamSceneDic), &TeamSceneInfo::SceneID, SceneID);
}

}  // namespace game
