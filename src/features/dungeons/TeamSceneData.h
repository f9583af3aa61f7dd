#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/TeamSceneRows.h"

namespace game {

// The missions that a team plays in a scene of its own. Of several that fit, the last counts.
class TeamSceneData : public IConfigData {
 public:
  ON_DEMAND(TeamSceneData);

  static inline RowMap<int, TeamSceneInfo> mTeamSceneDic;

  void Init() override;
  void Clear() override;
  void LoadTeamSceneDataComplete(const Own<Object>& o, const Value& obj);

  static TeamSceneInfo* GetInfoByID(int ID);
  static TeamSceneInfo* GetInfoByNpcID(int64_t NPCID);
  static TeamSceneInfo* GetInfoByTaskID(int TaskID);
  static TeamSceneInfo* GetInfoBySceneID(int SceneID);
};

}  // namespace game
