#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// Where an NPC stands that only the client knows.
class ClientCreateNpcInfo : public Object {
 public:
  int64_t COLUMN(ID);
  int64_t COLUMN(NpcID);
  int COLUMN(SceneID);
  std::string COLUMN(Script);
  Vector3 BornPos{Column("x").As<float>(), Column("y").As<float>(), Column("z").As<float>()};
  HIDDEN std::string mCentre = Column("AroundPos");
  Vector3 AroundPos = PlaceOf(mCentre);                                         // of a circling
  float AroundSpeed = mCentre.empty() ? 0 : Column("AroundSpeed").As<float>();  // degrees a second
  Vector3 BornRotation{0, glm::degrees(Column("ay").As<float>()), 0};
  int64_t COLUMN(PathID);
  int COLUMN(PatrolMode);
  int COLUMN(Weight);  // 1: only on high quality, 2: not on low
  float scale = Column("ScaleMode").Or(1);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static Vector3 PlaceOf(const std::string& text);
};

// A point of a patrol's route.
class PatrolPathInfo : public Object {
 public:
  int64_t StepID = Column("ID");
  Vector3 Pos{Column("x").As<float>(), 0, Column("z").As<float>()};
  int64_t COLUMN(ResetTime);  // milliseconds of rest
};

// The client's own NPCs of each scene, and the routes of those that patrol.
class ClientCreateNpcData : public IConfigData {
 public:
  IN_TIER(ClientCreateNpcData, Extend, 49);

  static inline RowGroups<int64_t, ClientCreateNpcInfo> mClientCreateNpcDic;  // by scene
  static inline RowGroups<int64_t, PatrolPathInfo> mPatrolPathDic;
  // What has been read, for a channel's files to replace it; empty after Init.
  static inline RowMap<int64_t, ClientCreateNpcInfo> mTempClientCreateNpcDic;
  static inline std::unordered_map<int64_t, bool> mTempPatrolPathDic;

  void Init() override;
  void Clear() override;
  static void LoadClientCreateNpcComplete(const Own<Object>& o, const Value& obj);
  void LoadNpcPatrolPathComplete(const Own<Object>& o, const Value& obj);

  static const std::vector<Own<ClientCreateNpcInfo>>* GetNpcListBySceneID(int sceneID);
  static const std::vector<Own<PatrolPathInfo>>* GetPathListByID(int64_t pathId);
  static float GetModelScale(int sceneID, int64_t npcID, const Vector3& pos);  // of the one that stands there
};

}  // namespace game
