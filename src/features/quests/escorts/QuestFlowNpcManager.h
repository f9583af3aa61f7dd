#pragma once

#include <tsl/ordered_map.h>

#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace game {

class IUnitObject;
class QuestCriteriaItem;
class QuestItem;

// An escort that stands in the scene.
class QuestFlowCacheNpc : public Object {
 public:
  int SceneID = 0;
  Ref<IUnitObject> FlowNpcObject;
  Nullable<tsl::ordered_map<int, bool>> storyFinish;  // of its start stories
  Vector3 TargetPos{0};
  int64_t CriteriaID = 0;    // of the NPC that follows the role: the quest's id
  bool hasReported = false;  // its arrival; not so one that the server's record has brought back
};

// An escort that is parked in another scene.
class QuestFlowCachePos : public Object {
 public:
  int64_t NpcID = 0;
  Vector3 Pos{0}, TargetPos{0};
  int64_t CriteriaID = 0;
  bool IsReach = false;
};

// Whether the role goes on following after the next change of scene.
class FlowData : public Object {
 public:
  bool isFlow = false;
  int64_t criteriaID = 0;
};

// The escorts of quests: NPCs that only the client knows, which walk to a place and talk on the way while the
// role follows. Also the one NPC that follows the role until a quest is accepted. Each theme below has a
// source file in escorts/.
class QuestFlowNpcManager : public Component {
 public:
  static constexpr const char* QuestFlowNpc = "QuestFlowNpc";  // the script of all of them
  static inline Ref<QuestFlowNpcManager> Instance;

  // ---- The escorts, and making them (QuestFlowNpcManager.cpp). An NPC is in one of the two at most once.
  static inline std::vector<Own<QuestFlowCacheNpc>> mQuestFlowNpcList;
  static inline tsl::ordered_map<int, std::vector<Own<QuestFlowCachePos>>> mQuestFlowOtherSceneDic;
  Own<SceneObject> mGuideNpcEffectObj;  // the template of their mark

  void OnCreated() override;
  void Destroy();  // stops listening
  void GuideNpcEffectLoadOver(const Own<Object>& o, const Value& obj);
  void EventCheckFlowNpcCreate(const Value& arg);
  void CheckCreateFlowNpc(int64_t criteriaID);
  void AddFlowNpcUnit(int sceneId, IUnitObject* unit, const tsl::ordered_map<int, bool>& storyFinish,
                      const Vector3& targetPos, int64_t criteriaId);
  void RemoveFlowNpcUnit(QuestFlowCacheNpc* npc);  // and ends its unit
  void AddFlowNpcCache(int sceneId, int64_t npcId, const Vector3& pos, const Vector3& targetPos,
                       int64_t criteriaId, bool isReach);
  void RemoveFlowNpcCache(int sceneId, QuestFlowCachePos* pos);
  QuestFlowCacheNpc* FindFlowCacheNpc(int64_t npcId);  // drops entries whose units are gone
  IUnitObject* FindFlowNpcObject(int64_t npcId) const;
  QuestFlowCacheNpc* FindFlowCacheNpcByIdent(const ObjID& ident) const;

  // ---- Walking, every tenth frame (QuestFlowNpcManagerWalk.cpp)
  Own<FlowData> mFlowData = Make<FlowData>();
  bool mNeedRunStopUpdate = false;  // the role has moved since its last stop was reported

  void OnUpdate();
  bool CanFindPath(QuestFlowCacheNpc& npc);
  bool CheckRoleDisCanRun(int64_t criteriaID) const;  // whether the role is near one of its escorts
  void UpdateFlowNpc(QuestFlowCacheNpc& npc);
  void UpdateRoleFlow();
  bool CheckRoleFlow(int64_t criteriaID);  // the role follows its escort, if there is one
  void RoleEndFindPath(const Value& arg);
  HIDDEN void LeaveEscortsBut(int64_t questId);  // the role sets out for that quest

  // ---- The NPC that follows the role (QuestFlowNpcManagerFollower.cpp)
  Own<QuestFlowCacheNpc> mFollowRoleNpc;
  std::string mCheckKey = "FollowRoleId";  // in the global table: the NPC that has a row for each job
  int64_t mCheckRoleFlowId = 0;

  int64_t GetCheckRoleNpcId();
  int64_t ChangeRoleNpcId(int64_t npcId);
  bool CheckIsRoleNpc(int64_t npcId);
  void CheckFollowRoleNpc(const QuestItem* quest);
  void UpdateNpcFollowRole();
  HIDDEN void BringFollower();           // into the scene that the role has entered
  void ReleaseFollowNpcData(bool flag);  // false spares it in its quest's scene
  void RemoveFollowRoleNpc();
  void AcceptQuest(const QuestItem* quest, const std::string& recordName);  // a row was added

  // ---- Stories, arrival and leave (QuestFlowNpcManagerStories.cpp). A chain of story rows is known by its
  // first.
  void PlayStoryBubble(int storyID, int inStoryType, int64_t criteriaID, bool isFirst, int firstStoryID);
  void TimerPlayStoryBubble(const ValueList& args);
  void TimerDestoryBubble(const ValueList& args);
  void SetStoryFinish(int storyID, bool destroyObject, bool updateCriteria);
  void FlowNpcIsReach(IUnitObject* unit);
  void CheckDestoryFlowNpc(int64_t criteriaID);
  void TimerDestroyNpc(const ValueList& args);

  // ---- Across scenes, logins and the ends of quests (QuestFlowNpcManagerScenes.cpp)
  static inline bool mRecovered = false;  // the server's record has been read in this scene

  void CheckSceneFlowNpcClear(int sceneId);  // the role is about to enter that scene
  void SwitchScene(const Value& arg);
  void CheckSceneFlowNpcAdd(int sceneId);
  void RecoverNpcDataFromServer();
  void CheckQuestFailOrRemove();
  void RemoveDatas();

 private:
  OPEN_TO_SCRIPTS;

  enum HIDDEN StoryKind { kNoStory, kStartStory, kReachStory, kWaitStory };  // IUnitObject::flowInStory
  static constexpr int kEscortArrived = 1, kEscortLeft = 2, kEscortHandedOver = 3;

  HIDDEN static IUnitObject* LiveUnit(const QuestFlowCacheNpc& npc);
  HIDDEN static IUnitObject* NewUnit(int64_t salt, int64_t npcId, const Vector3& pos);
  HIDDEN IUnitObject* NewEscort(int64_t salt, int64_t npcId, const Vector3& pos);
  HIDDEN IUnitObject* TakeOver(QuestFlowCacheNpc& npc, int64_t criteriaID);
  HIDDEN void WatchArrival(IUnitObject& unit);
  HIDDEN static QuestFlowCachePos* FindParked(int sceneId, int64_t npcId);
  HIDDEN static void Unpark(int64_t npcId);
  HIDDEN void PlayStories(const std::vector<int>& stories, StoryKind kind, int64_t criteriaID);
  HIDDEN void Follow(const QuestCriteriaItem& criterion, IUnitObject* escort, const Vector3& pos);
  HIDDEN static void StopFollowing();
  HIDDEN void GiveUpFollowing();
  HIDDEN void EndEscorting(int64_t criteriaID);

  Subscriptions mSubscriptions;
};

}  // namespace game
